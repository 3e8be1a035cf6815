using Com.Base;
using Engine.Ui;

namespace Com.Core.UI;

/// <summary>Says that the game waits for an answer. It does not stop touches, and closes by itself after some seconds.</summary>
public sealed class WaitingPanel : BaseUI
{
    private const float MaxSeconds = 10;

    private Sequence? closing;

    protected override void OnEnable()
    {
        Transform.SetAsFirstSibling(); // below the messages, which may say what it waits for
        SceneObject.GetOrAddComponent<MotionPlayer>().Play("BusyIn"); // most answers come before anybody asks himself what it is
        closing = Tweens.New().InRealTime().Wait(MaxSeconds).Call(() => Com.Main.AppFacade.getInstance().PanelMgr?.ShowWaiting(false));
    }

    protected override void OnDisable() => closing?.Kill();
}
