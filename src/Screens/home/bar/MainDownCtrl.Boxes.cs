using Game.App;
using static Game.Save.LocalSave;

namespace Screens.Home;

/// <summary>The two diamond boxes of the shop: when the next free draw of one is due, the badge of the shop is looked at anew.</summary>
public sealed partial class MainDownCtrl
{
    private Sequence? ticks;
    private bool awaitsNormal, awaitsLarge;
    private long secondsToNormal, secondsToLarge;

    public void UpdateTimeBox()
    {
        ticks?.Kill();
        awaitsNormal = awaitsLarge = true;
        if (SecondsToFreeDraw(TimeBoxType.BoxChoose_DiamondNormal) is not { } normal)
            return;
        if (SecondsToFreeDraw(TimeBoxType.BoxChoose_DiamondLarge) is not { } large)
            return;
        secondsToNormal = normal;
        secondsToLarge = large;
        ticks = Tweens.Every(1, UpdateBoxTime);
        UpdateBoxTime();
    }

    public void UpdateBoxTime()
    {
        CountDown(ref awaitsNormal, ref secondsToNormal);
        CountDown(ref awaitsLarge, ref secondsToLarge);
        if (!awaitsNormal && !awaitsLarge)
            ticks?.Kill();
    }

    private static long? SecondsToFreeDraw(TimeBoxType box) =>
        Save.Chests.LastFreeDraw((int)box) + Chests.MinutesBetween((int)box) * 60L - (long)TimeAPI.GetTime();

    private static void CountDown(ref bool awaits, ref long secondsLeft)
    {
        if (!awaits || --secondsLeft >= 0)
            return;
        awaits = false;
        Notice.Send(NotifyConst.MainUI.MainUI_ShopRedCountUpdate);
    }
}
