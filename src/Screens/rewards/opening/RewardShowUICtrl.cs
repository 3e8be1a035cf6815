namespace Screens.Rewards;

/// <summary>Shows rewards that do not come out of a chest.</summary>
[Window(WindowID.WindowID_RewardShow, "RewardShowUIPanel", Layer = eFront2, IsPop = false)]
public sealed partial class RewardShowUICtrl : RewardParade
{
    [View] private ButtonCtrl mButtonClose = null!;

    protected override void OnInit()
    {
        base.OnInit();
        mButtonClose.onClick = static () => WindowUI.CloseWindow(WindowID.WindowID_RewardShow);
        PressOnBackKey(mButtonClose);
    }

    protected override void OnOpen()
    {
        if (RewardShowProxy.ArgumentsOf(nameof(RewardShowUICtrl)) is not { } given || !CheckDrops(nameof(RewardShowUICtrl), given.list))
            return;
        Begin(given.list);
        mSequencePool.After(0.2f, () =>
        {
            SoundManager.Instance?.PlayUI(Sounds.ChestBurst);
            PlayCurrent();
        });
    }

    protected override void ShowButtons(bool isShown) => mButtonClose.Transform.Parent!.SceneObject.SetActive(isShown);
}
