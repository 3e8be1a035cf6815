using Game.App;
using static Game.Save.LocalSave;

namespace Screens.Home;

/// <summary>The two diamond boxes of the shop: when the next free draw of one is due, the badge of the shop is looked at anew.</summary>
public sealed partial class MainDownCtrl
{
    private Sequence? ticks;
    private bool IsNeedNormal, IsNeedLarge;
    private long LeftTimeNormal, LeftTimeLarge;

    public void UpdateTimeBox()
    {
        ticks?.Kill();
        IsNeedNormal = IsNeedLarge = true;
        if (Left(TimeBoxType.BoxChoose_DiamondNormal) is not { } normal || Left(TimeBoxType.BoxChoose_DiamondLarge) is not { } large)
            return;
        (LeftTimeNormal, LeftTimeLarge) = (normal, large);
        ticks = Tweens.Every(1, UpdateBoxTime);
        UpdateBoxTime();
    }

    public void UpdateBoxTime()
    {
        Count(ref IsNeedNormal, ref LeftTimeNormal);
        Count(ref IsNeedLarge, ref LeftTimeLarge);
        if (!IsNeedNormal && !IsNeedLarge)
            ticks?.Kill();
    }

    private static long? Left(TimeBoxType box) => Save.Chests.LastFreeDraw((int)box) + Chests.MinutesBetween((int)box) * 60L - (long)TimeAPI.GetTime();

    private static void Count(ref bool isNeeded, ref long left)
    {
        if (!isNeeded || --left >= 0)
            return;
        isNeeded = false;
        Notice.Send(NotifyConst.MainUI.MainUI_ShopRedCountUpdate);
    }
}
