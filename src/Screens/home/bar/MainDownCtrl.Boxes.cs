using Game.App;
using static Game.Save.LocalSave;

namespace Screens.Home;

/// <summary>Waits until each of the shop's two diamond boxes has a free draw again, and then updates the shop's badge.</summary>
public sealed partial class MainDownCtrl
{
    private Sequence? ticks;
    private bool isAwaitingNormal, isAwaitingLarge;

    public void UpdateTimeBox()
    {
        ticks?.Kill();
        isAwaitingNormal = isAwaitingLarge = true;
        ticks = Tweens.Every(1, UpdateBoxTime);
        UpdateBoxTime();
    }

    public void UpdateBoxTime()
    {
        CheckFreeDraw(ref isAwaitingNormal, TimeBoxType.BoxChoose_DiamondNormal);
        CheckFreeDraw(ref isAwaitingLarge, TimeBoxType.BoxChoose_DiamondLarge);
        if (!isAwaitingNormal && !isAwaitingLarge)
            ticks?.Kill();
    }

    private static void CheckFreeDraw(ref bool isAwaiting, TimeBoxType box)
    {
        if (!isAwaiting || !Save.Chests.HasFreeDraw((int)box))
            return;
        isAwaiting = false;
        Notice.Send(NotifyConst.MainUI.MainUI_ShopRedCountUpdate);
    }
}
