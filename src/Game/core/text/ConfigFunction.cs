/// <summary>
/// Reads numbers, vectors and lines out of texts as tables and settings hold them: "1|2,3;4", "(1,0,2)|(3,0,4)". The word
/// "null" stands for no value. A number that cannot be read is left out, unless a method says otherwise.
/// </summary>
public static partial class ConfigFunction
{
    private const string NullText = "null";

    public static readonly char[] NUMBER_COMBINE = ['|', ',', ';'];

    private delegate bool Reader<T>(string text, out T value);

    private static string[] SplitPieces(string text) => text.Split(NUMBER_COMBINE, StringSplitOptions.RemoveEmptyEntries);

    private static T[]? Read<T>(string text, Reader<T> read) => text == NullText ? null : NullIfEmpty(Read(SplitPieces(text), read));

    private static T[] Read<T>(string[] pieces, Reader<T> read)
    {
        var values = new List<T>();
        foreach (var piece in pieces)
            if (read(piece, out var value))
                values.Add(value);
        return [.. values];
    }

    private static T[]? NullIfEmpty<T>(T[] values) => values.Length > 0 ? values : null;
}
