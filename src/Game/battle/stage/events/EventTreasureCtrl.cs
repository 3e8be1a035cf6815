using Game.Services;
using Game.Ui;

namespace Game.Battle;

/// <summary>A keyhole that a treasure monster has left. When the room is won, it leads to the treasure room.</summary>
public sealed class EventTreasureCtrl() : Sleeper(new("EventsTreasureProxy", WakeEffect: 0, GuideArrowCtrl.Target.Treasure))
{
    private const int OpenSound = 1040218;

    private readonly Farewell farewell = new();

    protected override void SelfAwake()
    {
        base.SelfAwake();
        sequences.After(AppearSeconds, Appear);
    }

    protected override void OnAwake() => SoundManager.Instance?.PlayUI(OpenSound);

    protected override void OnDisable()
    {
        base.OnDisable();
        farewell.End();
    }

    protected override void OpenWindow() => WindowUI.Ask(new()
    {
        title = GameTexts.Text("宝箱传送门"),
        content = GameTexts.Text("BOSS战斗不统计房间数"),
        canelName = "取消",
        isShowCanel = true,
        callback = () => farewell.Begin(static () => GameLogic.Release.Mode.RoomGenerate?.EnterTreasureRoom()),
    });
}
