using Game.App;
using static Game.Save.LocalSave;

namespace Screens.Home;

/// <summary>The two diamond boxes of the shop: when the next free draw of one is due, the badge of the shop is looked at anew.</summary>
public sealed partial class MainDownCtrl
{
    private Sequence? ticks;
    private bool isNeedNormal, isNeedLarge;
    private long leftTimeNormal, leftTimeLarge;

    public void UpdateTimeBox()
    {
        ticks?.Kill();
        isNeedNormal = isNeedLarge = true;
        if (Left(TimeBoxType.BoxChoose_DiamondNormal) is not { } normal || Left(TimeBoxType.BoxChoose_DiamondLarge) is not { } large)
            return;
        leftTimeNormal = normal;
        leftTimeLarge = large;
        ticks = Tweens.Every(1, UpdateBoxTime);
        UpdateBoxTime();
    }

    public void UpdateBoxTime()
    {
        Count(ref isNeedNormal, ref leftTimeNormal);
        Count(ref isNeedLarge, ref leftTimeLarge);
        if (!isNeedNormal && !isNeedLarge)
            ticks?.Kill();
    }

    private static long? Left(TimeBoxType box) =>
        Save.Chests.LastFreeDraw((int)box) + Chests.MinutesBetween((int)box) * 60L - (long)TimeAPI.GetTime();

    private static void Count(ref bool isNeeded, ref long left)
    {
        if (!isNeeded || --left >= 0)
            return;
        isNeeded = false;
        Notice.Send(NotifyConst.MainUI.MainUI_ShopRedCountUpdate);
    }
}
