namespace Utility;

/// <summary>One file at a time that is opened first and written later.</summary>
public static partial class FileIO
{
    private sealed class CurrentFile
    {
        public string? Path { get; set; }
    }
}
