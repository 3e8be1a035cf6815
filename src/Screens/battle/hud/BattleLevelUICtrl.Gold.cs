using Game.Battle;

namespace Screens.Battle;

/// <summary>Shows the gold and the keys that the run brings.</summary>
public partial class BattleLevelUICtrl
{
    private const float ShownSeconds = 0.5f, SecondsBetween = 0.3f;

    /// <summary>Whether the gold that the room gave is being shown.</summary>
    private bool showsGold;

    /// <summary>Whether an addition is being shown: the bonus of a skill, or the second kind of gold.</summary>
    private bool showsMore;

    private void UpdateGold()
    {
        mGoldCtrl.SceneObject.SetActive(!Run.IsTraining());
        mGoldCtrl.SetGold((long)Save.Purse.Offerings());
    }

    private void UpdateDestinyKey() => mDestinyKeyNum.Text = Save.Purse.DestinyKeys().ToString();

    /// <summary>Shows, one after the other, the gold that the room gave, the bonus of a skill, and the second kind of gold.</summary>
    private void OnGetGold()
    {
        UpdateGold();
        if (Save.PreparedRewards.Offerings >= 1 && !showsGold)
        {
            ShowGold(Save.PreparedRewards.Offerings);
            OfferingSkills.OnDrop(Save.PreparedRewards.Offerings, Save.PreparedRewards.Spoils);
        }
        else if (Save.PreparedRewards.Offerings < 1 && !showsGold && Save.PreparedRewards.Spoils >= 1 && !showsMore)
        {
            ShowSecondGold();
            OfferingSkills.OnDrop(0, Save.PreparedRewards.Spoils);
        }
        else if (!showsGold && !showsMore)
            mGoldCtrl.SetAddGold(0);
    }

    private void ShowGold(int amount)
    {
        showsGold = true;
        mGoldCtrl.SetAddGold(amount);
        var bonus = (int)MathF.Floor(amount * (GameLogic.Self?.m_EntityData.attribute.GainOblationPercent2.Value ?? 0));
        var steps = mSequencePool.Get().Wait(ShownSeconds).Call(() =>
        {
            mGoldCtrl.SetAddGold(0);
            Save.PreparedRewards.Offerings = 0;
        });
        if (bonus > 0)
            steps.Wait(SecondsBetween).Call(() =>
            {
                if (!showsMore)
                    ShowMore(bonus);
            });
        if (Save.PreparedRewards.Spoils >= 1)
            steps.Wait(ShownSeconds).Call(() =>
            {
                if (!showsMore || bonus > 0)
                    ShowMore(Save.PreparedRewards.Spoils);
            });
        steps.Wait(ShownSeconds).Call(() =>
        {
            showsGold = false;
            EndSecondGold();
        });
    }

    private void ShowMore(int amount)
    {
        showsMore = true;
        mGoldCtrl.SetAddGold(amount);
    }

    private void ShowSecondGold()
    {
        ShowMore(Save.PreparedRewards.Spoils);
        mSequencePool.Get().Wait(ShownSeconds).Call(EndSecondGold);
    }

    private void EndSecondGold()
    {
        mGoldCtrl.SetAddGold(0);
        Save.PreparedRewards.Spoils = 0;
        showsMore = false;
    }
}
