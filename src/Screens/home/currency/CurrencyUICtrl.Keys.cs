using Game.App;

namespace Screens.Home;

/// <summary>Shows the keys, which come back one by one over time, and a hint while the shop gives gold for free.</summary>
public sealed partial class CurrencyUICtrl
{
    /// <summary>How many frames pass between two updates of the keys.</summary>
    private const int FramesPerCheck = 30;

    /// <summary>What the web service is told, so that it can notify the player when his keys are full.</summary>
    private const int NotFullMessage = 100, FullMessage = 101;

    /// <summary>The first of the shop's rows with free gold; the others follow in the order of <see cref="FreeGold"/>.</summary>
    private const int FreeGoldRow = 101;

    private const float DropSeconds = 1, DropHeight = 100;

    [View] private Label Text_Time = null!, Text_UseKey = null!, FreeGoldTipsText = null!;
    [View] private SceneObject FreeGoldTips = null!;
    [View] private RectTransform mUseKey = null!;
    [View] private ProgressTextCtrl mProgressCtrl = null!;

    private int secondsPerKey, currentFrame;
    private Sequence? usedKeysDrop;

    private void InitKeys()
    {
        mUseKey.SceneObject.SetActive(false);
        Text_UseKey.Text = $"-{GameConfig.GetModeLevelKey()}";
        secondsPerKey = GameConfig.GetKeyRecoverTime();
    }

    private void UpdateKeyTime()
    {
        var isMax = Save.IsKeyMax();
        var wasMax = Save.CustomData[PlayerSlot.FullStaminaReported] == 1;
        if (wasMax != isMax)
        {
            PushCalls.Report(isMax ? FullMessage : NotFullMessage, 0, 0, 0, 0, 0);
            Save.SetCustomData(PlayerSlot.FullStaminaReported, isMax ? 1 : 0);
        }

        if (isMax)
        {
            Text_Time.Text = "";
            return;
        }

        var lastKeyTime = Save.RunData.UpdateAddVigorTime;
        var now = (int)TimeAPI.GetTime();
        var isKeyDue = secondsPerKey != 0 && now - (long)lastKeyTime >= secondsPerKey;
        var secondsLeft = secondsPerKey - (now - lastKeyTime);
        if (isKeyDue)
            Save.Charge_AddVigor(lastKeyTime, now);
        else
            Text_Time.Text = Qel.Util.Utils.GetSecond2String(Math.Min(secondsPerKey, secondsLeft));
    }

    /// <summary>Shows how many keys a battle costs, with a number that drops from the bar.</summary>
    private void DropUsedKeys()
    {
        usedKeysDrop?.Kill();
        mUseKey.SceneObject.SetActive(true);
        var group = mUseKey.SceneObject.GetOrAddComponent<CanvasGroup>();
        usedKeysDrop = Tweens.New()
            .Change(DropSeconds, progress =>
            {
                group.Alpha = 1 - 0.2f * progress;
                mUseKey.AnchoredPosition = new(0, -DropHeight * progress);
            })
            .Call(() => mUseKey.SceneObject.SetActive(false));
    }

    private void UpdateFreeGoldTips()
    {
        var isOffered = IsFree(FreeGold.ForAll) || IsFree(FreeGold.ForWeekCard) || IsFree(FreeGold.ForPass);
        FreeGoldTips.SetActive(isOffered && !WindowUI.IsWindowOpened(WindowID.WindowID_Battle));

        static bool IsFree(int kind)
        {
            var row = Tables.Shop_Shop.GetBeanById(FreeGoldRow + kind);
            return row is not null && Save.Cards.OpensGold(kind) && FreeGold.Of(Save.RunData, row, TimeAPI.GetTime()).GiftsLeft(row) > 0;
        }
    }
}
