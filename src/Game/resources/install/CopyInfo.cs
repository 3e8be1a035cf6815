namespace Com.Res;

/// <summary>A file of the package, by its path or address, and where it goes.</summary>
/// <param name="isBinaryFile">It is written as it is, also where packaged texts are enciphered.</param>
public sealed record CopyInfo(string sourcePath = "", string targetPath = "", bool isBinaryFile = false);
