using Com.Main;
using Engine;
using Engine.Ui;

namespace Game.Services;

/// <summary>The place of messages, above all windows.</summary>
internal static class TipsLayer
{
    private const string Name = "Front3";
    private const int Order = 9000;

    public static SceneObject Get()
    {
        var main = AppFacade.getInstance().AppGameManager;
        if (main.Find(Name) is { } there)
            return there;
        var layer = new SceneObject(Name, new RectTransform(), main);
        layer.AddComponent<Canvas>().SortingOrder = Order;
        return layer;
    }
}
