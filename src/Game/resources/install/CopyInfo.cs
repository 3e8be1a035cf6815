namespace Com.Res;

/// <summary>A file of the package, by its path or address, and where it goes.</summary>
/// <param name="isBinaryFile">Whether it is copied unchanged, even where packaged texts are encrypted.</param>
public sealed record CopyInfo(string sourcePath = "", string targetPath = "", bool isBinaryFile = false);
