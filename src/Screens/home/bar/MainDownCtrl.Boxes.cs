using Engine;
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
        if (Minutes("LotteryNormalBox") is not { } normal || Minutes("LotterySilverBox") is not { } large)
            return;
        LeftTimeNormal = Left(TimeBoxType.BoxChoose_DiamondNormal, normal);
        LeftTimeLarge = Left(TimeBoxType.BoxChoose_DiamondLarge, large);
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

    private static int? Minutes(string table) => Instance.GetTableRowData(table, 1)?.GetInt("Time", 0);

    private static long Left(TimeBoxType box, int minutes) => Instance.GetTimeBoxTime(box) + minutes * 60L - (long)TimeAPI.GetTime();

    private static void Count(ref bool isNeeded, ref long left)
    {
        if (!isNeeded || --left >= 0)
            return;
        isNeeded = false;
        Notice.Send(NotifyConst.MainUI.MainUI_ShopRedCountUpdate);
    }
}
