using Game.Ui;

namespace Game.Services;

/// <summary>The layer for messages, above all windows.</summary>
internal static class TipsLayer
{
    public static SceneObject Get() => UiLayers.Get("Main/FrontTips")!;
}
