namespace System.Runtime.CompilerServices;

/// <summary>The compiler needs this class for records, and the old framework of the generators does not have it.</summary>
internal static class IsExternalInit;
