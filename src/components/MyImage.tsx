import { type ComponentProps, type ReactNode, useEffect, useState } from 'react';
import { AppConfig } from '@/config/AppConfig';

interface MyImageProps extends Omit<ComponentProps<'img'>, 'src'> {
  source?: string;
  /** Stands in while there is no picture or it can't be loaded; it may offer another try. */
  fallback?: ReactNode | ((retry: () => void) => ReactNode);
}

/** A picture, fetched as it comes near the screen. It shows something else when it can't be loaded, until the line is back or the address another one. */
export const MyImage = ({ source, fallback = null, onError, alt = '', ...rest }: MyImageProps) => {
  const [failed, setFailed] = useState<string>();
  const retry = () => setFailed(undefined);
  useEffect(() => {
    if (!failed) return;
    addEventListener('online', retry);
    return () => removeEventListener('online', retry);
  }, [failed]);
  if (!source || failed === source) return typeof fallback === 'function' ? fallback(retry) : fallback;
  return (
    <img
      // It stands before the address: some browsers begin to fetch as soon as they know that.
      loading="lazy"
      {...rest}
      alt={alt}
      src={source}
      onError={(event) => {
        setFailed(source);
        onError?.(event);
      }}
    />
  );
};

/** Says in a small picture's place that it didn't come. */
export const LostPicture = () => (
  <span className="type-13 grid size-full place-items-center text-center text-soft">加载失败</span>
);

/** The address of a picture that the server names by its relative path. */
export const pictureUrl = (path: string | null | undefined) =>
  path ? (/^(https?:|data:|blob:)/.test(path) ? path : AppConfig.PIC_URL + path) : undefined;

/** A picture of the picture server. */
export const RelativeImage = ({
  relativeUrl,
  ...rest
}: Omit<MyImageProps, 'source'> & { relativeUrl?: string | null }) => (
  <MyImage {...rest} source={pictureUrl(relativeUrl)} />
);
