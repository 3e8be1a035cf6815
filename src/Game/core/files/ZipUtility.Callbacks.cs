using System.IO.Compression;

namespace Game.Core;

public sealed partial class ZipUtility
{
    /// <summary>Chooses which files are packed, by their names in the archive, and is told when the archive is complete.</summary>
    [ForScripts]
    public abstract class ZipCallback
    {
        public bool zipCompleted { get; private set; }

        public virtual bool OnPreZip(string entry) => true;

        public virtual void OnPostZip(string entry)
        {
        }

        public virtual void OnFinished(bool result) => zipCompleted = result;
    }

    /// <summary>How far an archive is unpacked. The worker writes it, the game reads it in each frame.</summary>
    public abstract class UnzipCallback
    {
        private long totalBytes;
        private long unpackedBytes;
        private volatile bool isCompleted;

        public long totalSize => Interlocked.Read(ref totalBytes);

        public long unzipSize => Interlocked.Read(ref unpackedBytes);

        [ForScripts]
        public bool unzipCompleted => isCompleted;

        public virtual void OnPreUnzipAll(Stream inputStream) => Interlocked.Exchange(ref totalBytes, inputStream.Length);

        /// <summary>Whether to unpack an entry.</summary>
        public virtual bool OnPreUnzip(ZipArchiveEntry entry) => true;

        public virtual void OnPostUnzip(ZipArchiveEntry entry) => Interlocked.Add(ref unpackedBytes, entry.CompressedLength);

        public virtual void OnFinished(bool result) => isCompleted = result;

        internal void Reset()
        {
            Interlocked.Exchange(ref totalBytes, 0);
            Interlocked.Exchange(ref unpackedBytes, 0);
            isCompleted = false;
        }
    }
}
