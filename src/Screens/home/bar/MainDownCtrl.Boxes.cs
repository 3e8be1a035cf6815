using Game.App;
using static Game.Save.LocalSave;

namespace Screens.Home;

/// <summary>Counts the time until each of the shop's two diamond boxes has a free draw again, and then updates the shop's badge.</summary>
public sealed partial class MainDownCtrl
{
    private Sequence? ticks;
    private bool isCountingNormal, isCountingLarge;
    private long secondsToNormal, secondsToLarge;

    public void UpdateTimeBox()
    {
        ticks?.Kill();
        isCountingNormal = isCountingLarge = true;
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
        CountDown(ref isCountingNormal, ref secondsToNormal);
        CountDown(ref isCountingLarge, ref secondsToLarge);
        if (!isCountingNormal && !isCountingLarge)
            ticks?.Kill();
    }

    private static long? SecondsToFreeDraw(TimeBoxType box) =>
        Save.Chests.LastFreeDrawTime((int)box) + Chests.MinutesBetweenFreeDraws((int)box) * 60L - (long)TimeAPI.GetTime();

    private static void CountDown(ref bool isCounting, ref long secondsLeft)
    {
        if (!isCounting || --secondsLeft >= 0)
            return;
        isCounting = false;
        Notice.Send(NotifyConst.MainUI.MainUI_ShopRedCountUpdate);
    }
}
