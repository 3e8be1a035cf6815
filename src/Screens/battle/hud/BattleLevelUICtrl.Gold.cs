using Game.Battle;

namespace Screens.Battle;

/// <summary>Gold and keys that the run brings.</summary>
public partial class BattleLevelUICtrl
{
    private const float Shown = 0.5f, Between = 0.3f;

    /// <summary>The amounts of the two kinds of gold are being shown.</summary>
    private bool isPlaying, isPlaying2;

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
        if (Save.Prepared.Offerings >= 1 && !isPlaying)
        {
            ShowGold(Save.Prepared.Offerings);
            OfferingSkills.OnDrop(Save.Prepared.Offerings, Save.Prepared.Spoils);
        }
        else if (Save.Prepared.Offerings < 1 && !isPlaying && Save.Prepared.Spoils >= 1 && !isPlaying2)
        {
            ShowSecondGold();
            OfferingSkills.OnDrop(0, Save.Prepared.Spoils);
        }
        else if (!isPlaying && !isPlaying2)
            mGoldCtrl.SetAddGold(0);
    }

    private void ShowGold(int amount)
    {
        isPlaying = true;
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
                if (!isPlaying2)
                    ShowMore(bonus);
            });
        if (Save.Prepared.Spoils >= 1)
            steps.Wait(Shown).Call(() =>
            {
                if (!isPlaying2 || bonus > 0)
                    ShowMore(Save.Prepared.Spoils);
            });
        steps.Wait(Shown).Call(() =>
        {
            isPlaying = false;
            EndSecondGold();
        });
    }

    private void ShowMore(int amount)
    {
        isPlaying2 = true;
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
        isPlaying2 = false;
    }
}
