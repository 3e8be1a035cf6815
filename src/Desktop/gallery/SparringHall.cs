using Engine;
using Engine.Ui;
using Game.Battle;
using Screens.Sparring;

namespace Desktop.Gallery;

/// <summary>A room in which the visitor fights.</summary>
public sealed class SparringHall : FightHall
{
    private const string Panel = "Gallery/SparringPanel";
    private const int OrderAboveStick = 50;

    public override string Name => "battles";

    public override IEnumerable<string> Paths => ["sparring"];

    protected override void Begin(string path, SparringGround ground, SceneObject stand)
    {
        ground.AddHero();
        GameLogic.Release.Mode.CreateJoy();
        GameLogic.Release.Game.JoyEnable(true);
        // The stick takes every touch that nothing above it wants.
        stand.GetComponent<Canvas>()!.SortingOrder = OrderAboveStick;
        Singletons.Get<Templates>().Make(Panel, stand).GetComponent<SparringPanel>()?.Open(ground);
    }
}
