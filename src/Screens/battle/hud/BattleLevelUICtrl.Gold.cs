using Game.Battle;

namespace Screens.Battle;

/// <summary>Gold and keys that the run brings.</summary>
public partial class BattleLevelUICtrl
{
    private const float Shown = 0.5f, Between = 0.3f;

    /// <summary>The amounts of the two kinds of gold are being shown.</summary>
    private bool IsPlaying, IsPlaying2;

    private void UpdateGold()
    {
        mGoldCtrl.SceneObject.SetActive(!Run.IsTraining());
        mGoldCtrl.SetGold((long)Save.Purse.Offerings());
    }

    private void UpdateDestinyKey() => mDestinyKeyNum.Text = Save.Purse.DestinyKeys().ToString();

    /// <summary>Shows one after the other what the room gave, what a skill adds to it, and the second kind.</summary>
    private void OnGetGold()
    {
        UpdateGold();
        if (Save.Prepared.Offerings >= 1 && !IsPlaying)
        {
            ShowGold(Save.Prepared.Offerings);
            OfferingSkills.OnDrop(Save.Prepared.Offerings, Save.Prepared.Spoils);
        }
        else if (Save.Prepared.Offerings < 1 && !IsPlaying && Save.Prepared.Spoils >= 1 && !IsPlaying2)
        {
            ShowSecondGold();
            OfferingSkills.OnDrop(0, Save.Prepared.Spoils);
        }
        else if (!IsPlaying && !IsPlaying2)
            mGoldCtrl.SetAddGold(0);
    }

    private void ShowGold(int amount)
    {
        IsPlaying = true;
        mGoldCtrl.SetAddGold(amount);
        var bonus = (int)MathF.Floor(amount * (GameLogic.Self?.m_EntityData.attribute.GainOblationPercent2.Value ?? 0));
        var steps = mSequencePool.Get().Wait(Shown).Call(() =>
        {
            mGoldCtrl.SetAddGold(0);
            Save.Prepared.Offerings = 0;
        });
        if (bonus > 0)
            steps.Wait(Between).Call(() =>
            {
                if (!IsPlaying2)
                    ShowMore(bonus);
            });
        if (Save.Prepared.Spoils >= 1)
            steps.Wait(Shown).Call(() =>
            {
                if (!IsPlaying2 || bonus > 0)
                    ShowMore(Save.Prepared.Spoils);
            });
        steps.Wait(Shown).Call(() =>
        {
            IsPlaying = false;
            EndSecondGold();
        });
    }

    private void ShowMore(int amount)
    {
        IsPlaying2 = true;
        mGoldCtrl.SetAddGold(amount);
    }

    private void ShowSecondGold()
    {
        ShowMore(Save.Prepared.Spoils);
        mSequencePool.Get().Wait(Shown).Call(EndSecondGold);
    }

    private void EndSecondGold()
    {
        mGoldCtrl.SetAddGold(0);
        Save.Prepared.Spoils = 0;
        IsPlaying2 = false;
    }
}
