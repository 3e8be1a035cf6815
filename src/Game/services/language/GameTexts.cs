namespace Game.Services;

/// <summary>A short name for the texts that the player reads. It is imported by "using static".</summary>
public static class GameTexts
{
    /// <inheritdoc cref="LanguageManager.GetLanguageByTID"/>
    public static string Text([TextId] string id, params ReadOnlySpan<object?> args) => LanguageManager.Instance.GetLanguageByTID(id, args);
}
