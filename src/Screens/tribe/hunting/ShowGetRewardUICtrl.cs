using Screens.Home;
using Screens.Rewards;
using Screens.Shared;

namespace Screens.Tribe;

/// <summary>Shows the rewards that the player has got, one after the other. The best treasure comes last, and large.</summary>
[Window(WindowID.WindowID_ShowGetReward, "MainUI/Tribe/ShowGetReward", State = WindowState.Anywhere)]
public sealed partial class ShowGetRewardUICtrl() : RewardListUICtrl(WindowID.WindowID_ShowGetReward)
{
    private const int OpeningEffect = 10008440;

    /// <summary>How far messages rise to be read above the window's heading.</summary>
    private const float MessageRise = 330;

    [View] private Transform EffectTran = null!;

    private readonly EffectLoader effect = new();
    private Showpiece showpiece = null!;

    protected override void OnInit()
    {
        base.OnInit();
        showpiece = new(RewardCopyItem, SceneObject)
        {
            Scale = 2.2f,
            Position = new(0, 80, 0), // its name ends above the button
            Beneath = [mItemScroll.SceneObject],
        };
    }

    protected override void OnOpen()
    {
        TipsUIManager.Instance.Raise(MessageRise);
        Singletons.Get<CurrencyFlights>().LandListed(); // icons would fly over the names
        Show(ShowLieRewardProxy.Arguments?.RewardDataList ?? []);
        PresentGains();
    }

    protected override void OnClose()
    {
        PutRewardsAway();
        base.OnClose();
        effect.StopLoad();
        showpiece.Hide();
        foreach (var cell in Cells.Shown)
            cell.DestroyEffect();
    }

    protected override bool IsShownLarge(LocalSave.RewardData reward) => base.IsShownLarge(reward) || reward.IsUpgrade();

    private void PresentGains()
    {
        SoundManager.Instance?.PlayUI(Sounds.Booty);
        EffectTran.LocalPosition = EffectTran.LocalPosition with { Y = SheetTop };
        effect.PlayUIEffect(OpeningEffect, EffectTran);
        var arrivals = mSequencePool.Get().InRealTime();
        var gains = Cells.Shown.Zip(ShownRewards, static (cell, reward) => (Cell: cell, Reward: reward)).ToList();
        var best = gains.Where(gain => IsShownLarge(gain.Reward))
            .OrderByDescending(static gain => gain.Reward.Quality()).FirstOrDefault();
        foreach (var (cell, reward) in gains)
        {
            if (cell == best.Cell)
                Growing.Shrink(cell.Transform);
            else
                arrivals.PopIn(cell.Transform).Call(() => cell.ShineIfRare(reward));
        }

        if (best.Cell is null)
            return;
        showpiece.Show(arrivals, best.Cell, best.Reward, shown => shown.ShineIfRare(best.Reward));
        arrivals.Call(() => Loot.TellOfUse(best.Reward));
    }

    /// <summary>Lets the rewards go one after the other, all within a moment, however many there are.</summary>
    private void PutRewardsAway()
    {
        const float StartsSeconds = 0.25f;
        if (ShownRewards.Count > 0)
            SoundManager.Instance?.PlayOnce(Sounds.Fly);
        foreach (var (index, (cell, reward)) in Cells.Shown.Zip(ShownRewards).Index())
            CurrencyFlyCtrl.PutAway(reward, cell.Transform.Position, index * StartsSeconds / ShownRewards.Count);
    }
}
