namespace Screens.Tribe;

/// <summary>Shows the rewards that the player has got, one after the other.</summary>
[Window(WindowID.WindowID_ShowGetReward, "MainUI/Tribe/ShowGetReward", State = WindowState.Anywhere)]
public sealed partial class ShowGetRewardUICtrl() : RewardListUICtrl(WindowID.WindowID_ShowGetReward)
{
    private const int OpeningEffect = 10008440;
    private const float PauseSeconds = 0.1f;

    [View] private Transform EffectTran = null!;

    private readonly EffectLoader effect = new();

    protected override void OnOpen()
    {
        SoundManager.Instance?.PlayUI(Sounds.Booty);
        effect.PlayUIEffect(OpeningEffect, EffectTran);
        Show(ShowLieRewardProxy.Arguments?.RewardDataList ?? []);
        var arrivals = mSequencePool.Get().InRealTime();
        foreach (var (cell, reward) in Cells.Shown.Zip(ShownRewards).ToArray())
        {
            cell.SceneObject.SetActive(false);
            arrivals.Call(() =>
            {
                cell.SceneObject.SetActive(true);
                cell.ShineIfRare(reward);
            }).Wait(PauseSeconds);
        }
    }

    protected override void OnClose()
    {
        base.OnClose();
        effect.StopLoad();
        foreach (var cell in Cells.Shown)
            cell.DestroyEffect();
    }
}
