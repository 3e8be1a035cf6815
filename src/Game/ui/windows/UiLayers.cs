using Com.Main;
using Engine.Ui;

namespace Game.Ui;

/// <summary>The nodes that hold everything on the screen, by their paths. They are all created when the first one is needed.</summary>
public sealed class UiLayers
{
    /// <summary>
    /// The layers that share one canvas, the lowest first: signs over fighters, the joystick, home and battle, and panels.
    /// </summary>
    private static readonly string[] sharedLayers =
        ["HPParent", "Joy", "MainUI", "GameUI", "GameUI2", "Tips", "BottomUI", "MiddleUI", "TopUI", "DialogUI", "StoryUI", "LoadingUI"];

    /// <summary>
    /// The layers with a canvas of their own, and the order in which those are drawn. Some windows use an order between two layers, or one
    /// from 280 on, which lies above the login.
    /// </summary>
    private static readonly (string Name, int Order)[] frontLayers =
        [("Front", 100), ("FrontEvent", 150), ("Front2", 200), ("Front3", 250), ("FrontMask", 260), ("FrontNet", 270), ("FrontTips", 600)];

    private readonly Dictionary<string, SceneObject> layers = [];

    public static SceneObject? Get(string path) => Singletons.Get<UiLayers>().Find(path);

    private SceneObject? Find(string path)
    {
        if (layers.TryGetValue(path, out var layer) && layer.Exists())
            return layer;
        var scene = Singletons.Get<Scene>();
        if (scene.Find(path) is not { } found)
        {
            CreateLayers(scene);
            found = scene.Find(path);
        }

        return found is null ? null : layers[path] = found;
    }

    private static void CreateLayers(Scene scene)
    {
        var canvas = scene.Find("Canvas") ?? MakeCanvas("Canvas", parent: null, 0);
        foreach (var name in sharedLayers)
            if (canvas.Find(name) is null)
            {
                var rect = new RectTransform();
                _ = new SceneObject(name, rect, canvas);
                rect.Stretch();
            }

        var main = AppFacade.getInstance().AppGameManager;
        foreach (var (name, order) in frontLayers)
            if (main.Find(name) is null)
                MakeCanvas(name, main, order);
        if (scene.Find("3DCanvas") is null)
            _ = new SceneObject("3DCanvas");
    }

    private static SceneObject MakeCanvas(string name, SceneObject? parent, int order)
    {
        var canvas = new SceneObject(name, new RectTransform(), parent);
        canvas.AddComponent<Canvas>().SortingOrder = order;
        return canvas;
    }
}
