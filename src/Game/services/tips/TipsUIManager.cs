using System.Numerics;
using Game.Battle;
using Game.Save;
using Game.Ui;

namespace Game.Services;

/// <summary>Shows short messages above all windows. There is a short pause between them, and each new one moves the others up.</summary>
public sealed class TipsUIManager : CInstance<TipsUIManager>
{
    private const float PauseSeconds = 0.12f;
    private const float UsualSeconds = 1.6f;

    /// <summary>A message that is not older than this may belong to the window that is just opening.</summary>
    private const float NewSeconds = 0.2f;

    /// <summary>After so long a window has unfolded.</summary>
    private const float OpeningSeconds = 0.3f;

    /// <summary>How often it looks whether the player is back at home.</summary>
    private const float RetrySeconds = 0.5f;

    /// <summary>How far above the middle of a button the answer to its press begins.</summary>
    private const float HeightAbovePress = 66;

    private readonly List<(string Text, bool IsLarge)> waiting = [];
    private readonly RisingTips<TipsUICtrl> tips;

    public TipsUIManager() => tips = new("Game/UI/TipsUIOne", moveUpDistance: 32, PauseSeconds, Sounds.Tip, ShowNext);

    /// <summary>Where the player has pressed for what happens just now; null for what happens by itself.</summary>
    private static Vector3? PressedAt => ServerWait.Pressed?.Transform.Position ?? LocalSave.Instance.Purse.PressedAt;

    public void Show(string text) => ShowTime(text, UsualSeconds);

    /// <summary>Shows in large words how the hero has grown.</summary>
    public void ShowGrowth(string text) => ShowTime(text, UsualSeconds, isLarge: true);

    /// <summary>Shows a text for some seconds. If it has to wait for other messages, it is shown for the usual time.</summary>
    public void ShowTime(string text, float seconds, bool isLarge = false)
    {
        if (tips.IsBusy)
            waiting.Add((text, isLarge));
        else
            Start(text, Color.White, seconds, isLarge);
    }

    /// <summary>Shows a text for some seconds, but no longer than it is true.</summary>
    public void ShowUntil(Func<bool> isOver, string text, float seconds)
    {
        ShowTime(text, seconds);
        Tweens.New().InRealTime().Change(seconds + UsualSeconds, _ =>
        {
            if (isOver())
                Withdraw(text);
        });
    }

    /// <summary>
    /// Shows a text once no window lies over the village, where it could hide what the player has just bought. In a battle he is not told.
    /// </summary>
    public void ShowAtHome(string text)
    {
        if (LocalSave.IsInBattle)
            return;
        if (WindowUI.mAllList.All(static window => window is WindowID.WindowID_Main or WindowID.WindowID_Currency))
            Show(text);
        else
            Tweens.After(RetrySeconds, () => ShowAtHome(text)).InRealTime();
    }

    /// <summary>Shows a text of the game, unless the player is reading it already.</summary>
    public void ShowByTID(string textID)
    {
        var text = LanguageManager.Instance.GetLanguageByTID(textID);
        if (!waiting.Exists(message => message.Text == text) && !tips.IsShown(tip => tip.Text1.Text == text))
            Show(text);
    }

    /// <summary>Shows a tip without waiting for other messages.</summary>
    public void Show(ETips tip, params ReadOnlySpan<object?> args) => Show(tip, Color.White, args);

    public void Show(ETips tip, Color color, params ReadOnlySpan<object?> args) =>
        Start(LanguageManager.Instance.GetLanguageByTID(tip.ToString(), args), color, UsualSeconds);

    /// <summary>Shows why the server has refused something.</summary>
    /// <param name="type">The currency that the player lacks, for the code that says so.</param>
    [ForScripts]
    public void ShowCode(ushort code, int type)
    {
        const ushort takenBefore = 1, tooLittleMoney = 8;
        const int gold = 1, diamonds = 2, stamina = 3;
        ETips? tip = code switch
        {
            takenBefore => type == 1 ? ETips.Tips_MailAlreadyGot : ETips.Tips_NetError,
            tooLittleMoney => type switch
            {
                gold => ETips.Tips_GoldNotEnough,
                diamonds => ETips.Tips_DiamondNotEnough,
                stamina => ETips.Tips_KeyNotEnough,
                _ => null,
            },
            _ => Enum.IsDefined((ETips)code) ? (ETips)code : ETips.Tips_NetError,
        };
        if (tip is { } shownTip)
            Show(shownTip);
    }

    /// <summary>Shows at once what a potion does, in the colour of its quality.</summary>
    public void ShowPotion(int potion, int quality) =>
        Start(LanguageManager.Instance.GetLanguageByTID("药水效果描述" + potion), LocalSave.QualityColors(quality), UsualSeconds);

    /// <summary>Shows a text for a second, without moving it.</summary>
    /// <param name="y">How far above the lower edge of the screen.</param>
    [ForScripts]
    public void Show(string text, float y) => tips.FindOrMake().InitNotAni(text, y - GameLogic.Height / 2f);

    /// <summary>Removes all messages, for a window that says the same.</summary>
    public void Clear()
    {
        waiting.Clear();
        tips.Hide(static _ => true);
    }

    /// <summary>Lets the messages of this moment rise above a window that opens in their place.</summary>
    public void Raise(float distance) => tips.Raise(distance);

    /// <summary>
    /// Removes messages about the page that a window now covers. New ones stay: they may belong to the window, and make way for its words.
    /// </summary>
    public void ClearOld()
    {
        var newest = GameTime.RealNow - NewSeconds;
        tips.Hide(tip => tip.ShownAt < newest);
        Tweens.After(OpeningSeconds, tips.FindRoom).InRealTime();
    }

    private void Withdraw(string text)
    {
        waiting.RemoveAll(message => message.Text == text);
        tips.Hide(tip => tip.Text1.Text == text);
    }

    private void Start(string text, Color color, float seconds, bool isLarge = false)
    {
        var tip = tips.Begin();
        tip.Init(text, color, seconds, isLarge);
        tips.MoveUp(tip.ExtraHeight, newest: tip);
        if (!BattleTime.IsRunning && PressedAt is { } pressed)
            tips.Raise(pressed.Y + HeightAbovePress - tip.RestArea.Center.Y);
        tips.FindRoom();
    }

    private void ShowNext()
    {
        if (waiting.Count == 0)
            return;
        var (text, isLarge) = waiting[0];
        waiting.RemoveAt(0);
        Start(text, Color.White, UsualSeconds, isLarge);
    }
}
