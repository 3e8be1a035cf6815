namespace Game.Services;

/// <summary>Lets screens write <c>Text("id")</c> for what the player reads.</summary>
public static class GameTexts
{
    /// <inheritdoc cref="LanguageManager.GetLanguageByTID"/>
    public static string Text([TextId] string id, params ReadOnlySpan<object?> args) => LanguageManager.Instance.GetLanguageByTID(id, args);
}
