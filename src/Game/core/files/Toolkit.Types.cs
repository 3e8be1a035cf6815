using System.Numerics;
using Engine.Drawing;
using Engine.Models;

namespace Assets.Scripts.Utility;

/// <summary>What kind a value is of, and what kind of asset a file holds.</summary>
public static partial class Toolkit
{
    public enum OBJECT_TYPE
    {
        Empty = 0,
        Object = 1,
        DBNull = 2,
        Boolean = 3,
        Char = 4,
        SByte = 5,
        Byte = 6,
        Int16 = 7,
        UInt16 = 8,
        Int32 = 9,
        UInt32 = 10,
        Int64 = 11,
        UInt64 = 12,
        Single = 13,
        Double = 14,
        Decimal = 15,
        DateTime = 16,
        String = 18,
        Vector2 = 19,
        Vector3 = 20,
        Vector4 = 21,
        Color = 22,
        SceneObj = 23,
        EngineObject = 24,
    }

    /// <summary>The types that have a kind of their own. The first one that fits a value counts.</summary>
    private static readonly (OBJECT_TYPE Kind, Type Type)[] kinds =
    [
        (OBJECT_TYPE.Boolean, typeof(bool)), (OBJECT_TYPE.Int32, typeof(int)),
        (OBJECT_TYPE.Single, typeof(float)), (OBJECT_TYPE.String, typeof(string)),
        (OBJECT_TYPE.Vector2, typeof(Vector2)), (OBJECT_TYPE.Vector3, typeof(Vector3)),
        (OBJECT_TYPE.Vector4, typeof(Vector4)), (OBJECT_TYPE.Color, typeof(Color)),
        (OBJECT_TYPE.SceneObj, typeof(SceneObject)), (OBJECT_TYPE.EngineObject, typeof(Component)),
    ];

    /// <summary>The kind of a value. Null and numbers of other sizes are Empty.</summary>
    public static OBJECT_TYPE OBJ_TYPE_OF(object? value)
    {
        var (kind, _) = FindKind(value);
        if (kind != OBJECT_TYPE.Empty)
            return kind;
        return value is not null && Type.GetTypeCode(value.GetType()) == TypeCode.Object ? OBJECT_TYPE.Object : OBJECT_TYPE.Empty;
    }

    /// <summary>The type of a value that has one of the named kinds.</summary>
    public static Type? GetObjectType(object? value) => FindKind(value).Type;

    /// <summary>The type of a name such as "Int32" or "Vector3".</summary>
    public static Type? GetObjectTypeByName(string? name) => Array.Find(kinds, kind => kind.Type.Name == name).Type;

    /// <summary>The class of the program with that full name; null when there is none.</summary>
    internal static Type? FindClass(string fullName) => AppDomain.CurrentDomain.GetAssemblies()
        .Where(static assembly => !assembly.IsDynamic)
        .Select(assembly => assembly.GetType(fullName))
        .FirstOrDefault(static type => type is not null);

    /// <summary>The type of object that the loader makes from a file, by the file's extension.</summary>
    public static Type GetAssetTypeByPath(string path) => GetExtension(path).ToLowerInvariant() switch
    {
        ".prefab" => typeof(ITemplate),
        ".mp3" or ".wav" or ".ogg" => typeof(SoundClip),
        ".png" or ".exr" or ".tga" or ".dds" or ".psd" or ".tif" or ".bmp" or ".jpg" or ".mp4" => typeof(Texture),
        ".mat" => typeof(Paint),
        ".shader" => typeof(Shader),
        ".txt" => typeof(string),
        ".anim" => typeof(Clip),
        ".controller" => typeof(ClipPlayer),
        _ => typeof(object),
    };

    /// <summary>The kind of a value and its type; neither for a value without a kind of its own. An enumeration counts as its number.</summary>
    private static (OBJECT_TYPE Kind, Type? Type) FindKind(object? value)
    {
        var plain = value is Enum ? System.Convert.ChangeType(value, Enum.GetUnderlyingType(value.GetType()), null) : value;
        return Array.Find(kinds, kind => kind.Type.IsInstanceOfType(plain));
    }
}
