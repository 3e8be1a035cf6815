using ClientLogic.Data;
using Game.App;

namespace Screens.Home;

/// <summary>Keys, which come back by themselves one by one, and the hint at gold that costs nothing.</summary>
public sealed partial class CurrencyUICtrl
{
    private const int CheckEvery = 30, NoLongerFull = 100, Full = 101;

    [View] private Label Text_Time = null!, Text_UseKey = null!, FreeGoldTipsText = null!;
    [View] private SceneObject FreeGoldTips = null!;
    [View] private RectTransform mUseKey = null!;
    [View] private ProgressTextCtrl mProgressCtrl = null!;

    private int perKeyTime, currentFrame;
    private Sequence? used;

    private void InitKeys()
    {
        mUseKey.SceneObject.SetActive(false);
        Text_UseKey.Text = $"-{GameConfig.GetModeLevelKey()}";
        perKeyTime = GameConfig.GetKeyRecoverTime();
    }

    private void UpdateKeyTime()
    {
        var isMax = Save.IsKeyMax();
        if (Save.CustomData[PlayerSlot.ToldFullStamina] == 1 != isMax)
        {
            PushCalls.Tell(isMax ? Full : NoLongerFull, 0, 0, 0, 0, 0);
            Save.SetCustomData(PlayerSlot.ToldFullStamina, isMax ? 1 : 0);
        }

        if (isMax)
        {
            Text_Time.Text = "";
            return;
        }

        var last = Save.RunData.UpdateAddVigorTime;
        var now = (int)TimeAPI.GetTime();
        if (perKeyTime == 0 || now - (long)last < perKeyTime)
            Text_Time.Text = Qel.Util.Utils.GetSecond2String(Math.Min(perKeyTime, perKeyTime - (now - last)));
        else
            Save.Charge_AddVigor(last, now);
    }

    /// <summary>What a battle costs drops off the bar.</summary>
    private void ShowUsedKeys()
    {
        used?.Kill();
        mUseKey.SceneObject.SetActive(true);
        var group = mUseKey.SceneObject.GetOrAddComponent<CanvasGroup>();
        used = Tweens.New().Change(1, part => (group.Alpha, mUseKey.AnchoredPosition) = (1 - 0.2f * part, new(0, -100 * part)))
            .Call(() => mUseKey.SceneObject.SetActive(false));
    }

    private void UpdateFreeGoldTips()
    {
        var vip = Save.base_lg.GetVipBox();
        FreeGoldTips.SetActive(!WindowUI.IsWindowOpened(WindowID.WindowID_Battle)
            && (IsFree(FreeGold.ForAll) || vip.MonthCardList[PaidCard.Week].IsValidTime(PaidCard.Week) && IsFree(FreeGold.ForWeekCard)
                || vip.Passport.BuyTime > 0 && IsFree(FreeGold.ForPass)));

        static bool IsFree(int kind) =>
            Tables.Shop_Shop.GetBeanById(101 + kind) is { } row && FreeGold.Of(Save.RunData, row, TimeAPI.GetTime()).LeftOf(row) > 0;
    }
}
