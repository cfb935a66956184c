/** A file of the CMS; a picture, mostly. */
export interface FileRecord {
  /** MIME type. */
  type?: string;
  data: {
    full_url: string;
    /** Smaller versions of a picture. */
    thumbnails?: Thumbnail[] | null;
  };
}

export interface Thumbnail {
  /** Pixels. */
  width: number;
  url: string;
}
