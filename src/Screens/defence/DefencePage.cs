using ClientLogic.Data;
using Screens.Shared;

namespace Screens.Defence;

/// <summary>A page in the window of the tribe's defence.</summary>
/// <param name="onlyDuringAttack">Whether the page exists only while the tribe is attacked.</param>
public abstract class DefencePage(string title, string rules = "", string slogan = "", bool onlyDuringAttack = false) : EventTab
{
    private const int GiftUnclaimed = -1; // in the record, before the gift for supplies is taken

    protected static DefenceEdition Edition => DefenceEdition.Now ?? DefenceEdition.First;

    protected static DPlayerGameGuardTribe Defence => Save.RunData.GuardTribe;

    /// <summary>Whether the player has taken the gift for supplies. From then on each battle brings more.</summary>
    protected static bool HasSupplyGift => Defence.LogisticsRewardTime != GiftUnclaimed;

    protected override EventPage PageInfo =>
        new(onlyDuringAttack ? Edition.Battle : Edition.Event, title, slogan, rules + "标题", RuleText: rules + "文字描述");

    protected sealed override void Fill(bool isOpening)
    {
        if (onlyDuringAttack && !Edition.IsBattleOpen)
            SceneObject.GetComponentInParent<EventHub>()?.OpenAsked();
        else
            Show(isOpening);
    }

    protected abstract void Show(bool isOpening);
}
