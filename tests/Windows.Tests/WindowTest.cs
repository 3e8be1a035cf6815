using System.Numerics;
using Com.Main;
using Com.Manager;
using Engine;
using Engine.Tests;
using Engine.Ui;

namespace Windows.Tests;

/// <summary>The windows of the game without a game around them.</summary>
public abstract class WindowTest : EngineTest
{
    protected WindowTest()
    {
        global::Game.Catalogue.Register();
        AppFacade.getInstance().AddManager<GameManager>(Com.Define.ManagerConst.Game);
        // The start-up is not part of this.
        Game.Enabled = false;
    }

    protected static GameManager Game => AppFacade.getInstance().GameMgr!;

    protected static Loads Loads => Singletons.Get<Loads>();

    /// <summary>What a touch in the middle of the screen would meet.</summary>
    protected static string? Top => Singletons.Get<Pointers>().NodeAt(default)?.Path;

    protected void Seconds(double seconds) => Run((int)(seconds * 60));

    protected static void Click(SceneObject node) => Tap(((RectTransform)node.Transform).ScreenRect.Center);

    /// <summary>Taps a place, in units of the screen, and lets buttons do their work.</summary>
    protected static void Tap(Vector2 place)
    {
        var at = Singletons.Get<UiScreen>().ToWindow(place);
        Singletons.Get<Input>().Push(new(InputKind.PointerDown, at));
        Run(1);
        Singletons.Get<Input>().Push(new(InputKind.PointerUp, at));
        Run(4);
    }
}
