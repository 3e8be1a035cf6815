using System.Collections.Frozen;
using System.ComponentModel;
using System.Reflection;

namespace ClientLogic.GameCommon;

/// <summary>The texts of the server's errors, by number.</summary>
public sealed class GameErrorInfo
{
    private readonly FrozenDictionary<int, string> texts = TextsOf<GameError>();

    [ForScripts]
    public static FrozenDictionary<int, string> ErrorList => Singletons.Get<GameErrorInfo>().texts;

    internal static FrozenDictionary<int, string> TextsOf<T>() where T : struct, Enum =>
        typeof(T).GetFields(BindingFlags.Public | BindingFlags.Static)
            .Where(static field => field.IsDefined(typeof(DescriptionAttribute)))
            .ToFrozenDictionary(
                static field => (int)field.GetRawConstantValue()!,
                static field => field.GetCustomAttribute<DescriptionAttribute>()!.Description);
}

/// <summary>The texts of the client's own errors, by number.</summary>
[ForScripts]
public sealed class GameErrorHelper
{
    private readonly FrozenDictionary<int, string> texts = GameErrorInfo.TextsOf<CLIENT_GAME_ERROR>();

    public static FrozenDictionary<int, string> ClientErrorList => Singletons.Get<GameErrorHelper>().texts;
}
