using Com.Base;

namespace Com.Core.UI;

/// <summary>Says that the game is waiting for an answer. It lets touches through and goes by itself if nobody takes it away.</summary>
public sealed class WaitingPanel : BaseUI
{
    private const float Longest = 10;

    private Sequence? end;

    protected override void OnEnable()
    {
        Transform.SetAsFirstSibling(); // words about what it waits for lie over it
        end = Tweens.New().RealTime().Wait(Longest).Call(() => Com.Main.AppFacade.getInstance().PanelMgr?.ShowWaiting(false));
    }

    protected override void OnDisable() => end?.Kill();
}
