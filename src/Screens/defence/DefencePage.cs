using ClientLogic.Data;
using Screens.Shared;

namespace Screens.Defence;

/// <summary>A page of the defence of the tribe.</summary>
/// <param name="isFight">It shows only while attackers are there, and leaves with them.</param>
public abstract class DefencePage(string title, string rules = "", string slogan = "", bool isFight = false) : EventTab
{
    protected static DefenceEdition Edition => DefenceEdition.Now ?? DefenceEdition.First;

    protected static DPlayerGameGuardTribe Defence => Save.RunData.GuardTribe;

    protected override EventPage About => new(isFight ? Edition.Battle : Edition.Event, title, slogan, rules);

    protected sealed override void Fill(bool isOpening)
    {
        if (isFight && !Edition.IsFought)
            SceneObject.GetComponentInParent<EventHub>()?.OpenAsked();
        else
            Show(isOpening);
    }

    protected abstract void Show(bool isOpening);
}
