using System.Collections.Frozen;
using System.ComponentModel;
using System.Reflection;

namespace ClientLogic.GameCommon;

/// <summary>The words for the server's numbers.</summary>
public sealed class GameErrorInfo
{
    private readonly FrozenDictionary<int, string> texts = Words<GameError>();

    [ForScripts]
    public static FrozenDictionary<int, string> ErrorList => Singletons.Get<GameErrorInfo>().texts;

    internal static FrozenDictionary<int, string> Words<T>() where T : struct, Enum =>
        typeof(T).GetFields(BindingFlags.Public | BindingFlags.Static)
            .Where(static field => field.IsDefined(typeof(DescriptionAttribute)))
            .ToFrozenDictionary(
                static field => (int)field.GetRawConstantValue()!,
                static field => field.GetCustomAttribute<DescriptionAttribute>()!.Description);
}

/// <summary>The words for the client's own numbers.</summary>
[ForScripts]
public sealed class GameErrorHelper
{
    private readonly FrozenDictionary<int, string> texts = GameErrorInfo.Words<CLIENT_GAME_ERROR>();

    public static FrozenDictionary<int, string> ClientErrorList => Singletons.Get<GameErrorHelper>().texts;
}
