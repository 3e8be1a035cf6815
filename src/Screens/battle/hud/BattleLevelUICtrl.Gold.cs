using Game.Battle;

namespace Screens.Battle;

/// <summary>Shows the gold and the keys that the run brings.</summary>
public partial class BattleLevelUICtrl
{
    private const float ShownSeconds = 0.5f, PauseSeconds = 0.3f;

    /// <summary>Whether the offerings that the room gave are being shown.</summary>
    private bool isShowingGold;

    /// <summary>Whether an addition is being shown: the bonus of a skill, or the spoils.</summary>
    private bool isShowingAddition;

    private void UpdateGold()
    {
        mGoldCtrl.SceneObject.SetActive(!Run.IsTraining());
        mGoldCtrl.SetGold((long)Save.Purse.Offerings());
    }

    private void UpdateDestinyKey() => mDestinyKeyNum.Text = Save.Purse.DestinyKeys().ToString();

    /// <summary>
    /// Shows, one after the other, the offerings that the room gave, the bonus of a skill, and the spoils, which the player keeps.
    /// </summary>
    private void OnGetGold()
    {
        UpdateGold();
        if (isShowingGold)
            return;
        if (Save.PreparedRewards.Offerings >= 1)
        {
            ShowGold(Save.PreparedRewards.Offerings);
            OfferingSkills.OnDrop(Save.PreparedRewards.Offerings, Save.PreparedRewards.Spoils);
            return;
        }

        if (isShowingAddition)
            return;
        if (Save.PreparedRewards.Spoils >= 1)
        {
            ShowSpoils();
            OfferingSkills.OnDrop(0, Save.PreparedRewards.Spoils);
        }
        else
            mGoldCtrl.SetAddGold(0);
    }

    private void ShowGold(int amount)
    {
        isShowingGold = true;
        mGoldCtrl.SetAddGold(amount);
        var bonus = (int)MathF.Floor(amount * (GameLogic.Self?.m_EntityData.attribute.GainOblationPercent2.Value ?? 0));
        var steps = mSequencePool.Get().Wait(ShownSeconds).Call(() =>
        {
            mGoldCtrl.SetAddGold(0);
            Save.PreparedRewards.Offerings = 0;
        });
        if (bonus > 0)
            steps.Wait(PauseSeconds).Call(() =>
            {
                if (!isShowingAddition)
                    ShowAddition(bonus);
            });
        if (Save.PreparedRewards.Spoils >= 1)
            steps.Wait(ShownSeconds).Call(() =>
            {
                if (!isShowingAddition || bonus > 0)
                    ShowAddition(Save.PreparedRewards.Spoils);
            });
        steps.Wait(ShownSeconds).Call(() =>
        {
            isShowingGold = false;
            EndSpoils();
        });
    }

    private void ShowAddition(int amount)
    {
        isShowingAddition = true;
        mGoldCtrl.SetAddGold(amount);
    }

    private void ShowSpoils()
    {
        ShowAddition(Save.PreparedRewards.Spoils);
        mSequencePool.Get().Wait(ShownSeconds).Call(EndSpoils);
    }

    private void EndSpoils()
    {
        mGoldCtrl.SetAddGold(0);
        Save.PreparedRewards.Spoils = 0;
        isShowingAddition = false;
    }
}
