using System.Linq.Expressions;
using System.Numerics;
using System.Reflection;
using Engine;
using Game.Battle;

namespace Lives;

/// <summary>
/// All that shows or acts of a thing: where each of its parts is, and every number, switch and listener of what runs on it. As one number,
/// which is quick to compare, and in words.
/// </summary>
internal static class Imprint
{
    private const BindingFlags DeclaredMembers = BindingFlags.Public
        | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.DeclaredOnly;

    /// <summary>What is worked out anew may differ in its last digits.</summary>
    private static readonly Type[] broken = [typeof(float), typeof(double), typeof(Vector3), typeof(Quaternion)];

    /// <summary>
    /// A gust of wind that is new has no number in its very first frame, before it has started;
    /// and which of two walls at the same distance a shot meets is chance.
    /// </summary>
    private static readonly string[] unique = ["ObjID", "started", "raycastPoint"];

    private static readonly Dictionary<Type, (string Name, Func<object, long> Read)[]> known = [];

    public static long Of(SceneObject sceneObject) => Add(sceneObject, "", null);

    public static Dictionary<string, string> Words(SceneObject sceneObject)
    {
        var words = new Dictionary<string, string>();
        Add(sceneObject, "", words);
        return words;
    }

    /// <summary>In which order it got its parts says nothing.</summary>
    private static long Add(SceneObject part, string path, Dictionary<string, string>? words)
    {
        var sum = 0L;
        var at = part.Transform;
        Note("place", Rounded(at.LocalPosition), at.LocalPosition);
        Note("turn", Rounded(at.LocalRotation), at.LocalEulerAngles);
        Note("size", Rounded(at.LocalScale), at.LocalScale);
        Note("hidden", part.Hidden ? 1 : 0);
        foreach (var component in part.Components)
            if (component.IsRunning && component is not AutoDespawn { DespawnTime: float.PositiveInfinity })
                foreach (var (name, read) in Fields(component.GetType()))
                    Note(name, read(component));
        for (var i = 0; i < at.ChildCount; i++)
            if (at.GetChild(i).SceneObject is { ActiveSelf: true } child)
                sum += HashCode.Combine(child.Name, Add(child, words is null ? "" : $"{path}/{child.Name}", words));
        return sum;

        void Note(string name, long value, Vector3? told = null)
        {
            sum += HashCode.Combine(name, value);
            if (words is null)
                return;
            var key = $"{path} {name}";
            while (!words.TryAdd(key, told is { } vector ? $"{vector:F3}" : $"{value}"))
                key += "'";
        }
    }

    private static (string Name, Func<object, long> Read)[] Fields(Type type)
    {
        if (known.TryGetValue(type, out var fields))
            return fields;
        var all = new List<(string, Func<object, long>)>();
        for (var at = type; at != typeof(Component); at = at.BaseType!)
            foreach (var member in Members(at))
                if (!Array.Exists(unique, member.Name.Contains) && Reader(at, member) is { } reader)
                    all.Add(($"{at.Name}.{member.Name}", reader));
        return known[type] = [.. all];
    }

    /// <summary>
    /// Everything that a class of the game keeps. The parts of the engine have numbers of their own, so only what they show counts.
    /// </summary>
    private static IEnumerable<MemberInfo> Members(Type type) =>
        type.Assembly == typeof(Component).Assembly
            ? type.GetProperties(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly)
                .Where(static property => property.GetIndexParameters().Length == 0)
            : type.GetFields(DeclaredMembers);

    private static Func<object, long>? Reader(Type owner, MemberInfo member)
    {
        var instance = Expression.Parameter(typeof(object));
        Expression value = Expression.MakeMemberAccess(Expression.Convert(instance, owner), member);
        var type = value.Type;
        if (type.IsAssignableTo(typeof(Delegate)))
            value = Expression.Call(typeof(Imprint), nameof(Listeners), null, Expression.Convert(value, typeof(Delegate)));
        else if (Array.Exists(broken, brokenType => brokenType == type))
            value = Expression.Call(typeof(Imprint), nameof(Rounded), null, value);
        else if (type == typeof(bool) || type == typeof(Color))
            value = Expression.Convert(Expression.Call(value, type.GetMethod(nameof(GetHashCode), [])!), typeof(long));
        else if (type.IsPrimitive || type.IsEnum)
            value = Expression.Convert(value, typeof(long));
        else
            return null;
        return Expression.Lambda<Func<object, long>>(value, instance).Compile();
    }

    /// <summary>Recipes and tables hold round numbers, so the steps lie between those.</summary>
    private static long Rounded(double value) =>
        double.IsFinite(value) ? (long)Math.Round((value * 200) + 0.137) : value > 0 ? long.MaxValue : long.MinValue;

    private static long Rounded(float value) => Rounded((double)value);

    private static long Rounded(Vector3 position) => (Rounded(position.X) * 31 + Rounded(position.Y)) * 31 + Rounded(position.Z);

    private static long Rounded(Quaternion turn) => Rounded(Vector3.Transform(new(1, 2, 3), turn));

    private static long Listeners(Delegate? all) => all?.GetInvocationList().Length ?? 0;
}
