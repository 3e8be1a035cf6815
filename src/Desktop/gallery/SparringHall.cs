using ClientLogic;
using Engine;
using Engine.Ui;
using Game.Battle;
using Screens.Sparring;

namespace Desktop.Gallery;

/// <summary>A room in which the visitor fights.</summary>
public sealed class SparringHall : IHall
{
    private const string Panel = "Gallery/SparringPanel";
    private const int AboveStick = 50;

    public string Name => "battles";

    public IEnumerable<string> Paths => ["sparring"];

    public void Show(string path, SceneObject stand) => GameTable.Instance.CacheConfig(() => Begin(stand));

    private static void Begin(SceneObject stand)
    {
        if (!stand.Exists())
            return;
        var ground = SparringGround.Open(1);
        ground.AddHero();
        GameLogic.Release.Mode.CreateJoy();
        GameLogic.Release.Game.JoyEnable(true);
        ground.Transform.SetParent(stand.Transform);
        // The stick takes every touch that nothing above it wants.
        stand.GetComponent<Canvas>()!.SortingOrder = AboveStick;
        Singletons.Get<Templates>().Make(Panel, stand).GetComponent<SparringPanel>()?.Open(ground);
    }
}
