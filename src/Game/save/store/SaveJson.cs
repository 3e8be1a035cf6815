using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Game.Save;

/// <summary>
/// The format of save files: JSON with the names of the fields. A field that a file of another version lacks, or has as null, keeps the
/// value of a new record. Fields that the game does not know are passed over.
/// </summary>
internal static class SaveJson
{
    public static readonly JsonSerializerOptions Options = new()
    {
        IncludeFields = true,
        IgnoreReadOnlyProperties = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        Converters = { new FloatConverter() },
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { KeepDefaults } },
    };

    private static void KeepDefaults(JsonTypeInfo type)
    {
        foreach (var member in type.Properties)
            if (member.Set is { } setter && !member.PropertyType.IsValueType)
                member.Set = (record, value) =>
                {
                    if (value is not null)
                        setter(record, value);
                };
    }

    /// <summary>Writes whole numbers with a point, such as 2.0.</summary>
    private sealed class FloatConverter : JsonConverter<float>
    {
        public override float Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => reader.GetSingle();

        public override void Write(Utf8JsonWriter writer, float value, JsonSerializerOptions options)
        {
            Span<byte> text = stackalloc byte[16];
            if (float.IsInteger(value) && Math.Abs(value) < 1e7f
                && value.TryFormat(text, out var length, "0.0", CultureInfo.InvariantCulture))
                writer.WriteRawValue(text[..length]);
            else
                writer.WriteNumberValue(value);
        }
    }
}
