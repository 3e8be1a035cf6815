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

    /// <summary>So long a player needs for a message. News that a window has interrupted sooner come again, but only once.</summary>
    private const float ReadingSeconds = 0.6f;

    /// <summary>After so long a window has unfolded.</summary>
    private const float OpeningSeconds = 0.3f;

    /// <summary>How often it looks whether the player is back at home.</summary>
    private const float RetrySeconds = 0.5f;

    /// <summary>How far above the middle of a button the answer to its press begins.</summary>
    private const float HeightAbovePress = 66;

    private readonly List<TipMessage> waiting = [];

    /// <summary>News that wait until no window lies over the village.</summary>
    private readonly List<TipMessage> news = [];

    /// <summary>News that have made way for a window that is just opening. It may tell of the same; if not, they come after it.</summary>
    private readonly List<TipMessage> interrupted = [];

    private readonly RisingTips<TipsUICtrl> tips;

    /// <summary>Runs while a window unfolds.</summary>
    private Sequence? opening;

    private bool isShowRunning;

    /// <summary>How far above their usual place the messages stand that have waited.</summary>
    private float lift;

    public TipsUIManager() => tips = new("Game/UI/TipsUIOne", moveUpDistance: 32, PauseSeconds, Sounds.Tip, ShowNext);

    /// <summary>Where the player has pressed for what happens just now; null for what happens by itself.</summary>
    private static Vector3? PressedAt => ServerWait.Pressed?.Transform.Position ?? LocalSave.Instance.Purse.PressedAt;

    /// <summary>
    /// Whether the server tells just now what has happened in the village. All else is said by what the player sees before him, as at the
    /// log-in.
    /// </summary>
    private static bool IsNews =>
        LogicClient.GetSingleton().IsReceiving && !LocalSave.IsInBattle && WindowUI.IsWindowOpened(WindowID.WindowID_Main);

    /// <summary>Whether messages wait, because they would lie over what is just coming.</summary>
    private bool IsHeldBack => isShowRunning || opening is not null;

    private static bool IsHomeFree => !GameLogic.Hold.Guide.IsChiefSpeaking
        && WindowUI.mAllList.All(static window => window is WindowID.WindowID_Main or WindowID.WindowID_Currency);

    public void Show(string text) => ShowTime(text, UsualSeconds);

    /// <summary>
    /// Shows a text for some seconds. If it has to wait for other messages, it is shown for the usual time. News of the village never lie over
    /// a window: they wait until it is closed.
    /// </summary>
    public void ShowTime(string text, float seconds) => Tell(new(text, IsNews), seconds);

    /// <summary>
    /// Shows by how much a figure of the hero has changed. At home, further changes are added to it while it waits or can be read: who puts on
    /// all his equipment reads of his life once.
    /// </summary>
    public void ShowChange(string figure, long change)
    {
        if (BattleTime.IsRunning)
        {
            Tell(TipMessage.OfChange(figure, change, IsNews), UsualSeconds);
            return;
        }

        var sum = change + TakeChange(waiting, figure) + TakeChange(news, figure);
        if (tips.Shown.Find(tip => tip.Message.Figure == figure) is { } shown)
        {
            sum += shown.Message.Change;
            if (sum != 0 && sum > 0 == shown.Message.IsGrowth)
            {
                shown.Rewrite(TipMessage.OfChange(figure, sum, shown.Message.IsNews), UsualSeconds);
                return;
            }

            shown.Hide();
        }

        if (sum != 0)
            Tell(TipMessage.OfChange(figure, sum, IsNews), UsualSeconds);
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
    /// Shows a text once no window lies over the village, of which it would hide something. In a battle the player is not told.
    /// </summary>
    public void ShowAtHome(string text) => TellAtHome(new(text, IsNews: true));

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
        Start(new(LanguageManager.Instance.GetLanguageByTID(tip.ToString(), args)), color, UsualSeconds);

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
        Start(new(LanguageManager.Instance.GetLanguageByTID("药水效果描述" + potion)), LocalSave.QualityColors(quality), UsualSeconds);

    /// <summary>Shows a text for a second, without moving it.</summary>
    /// <param name="y">How far above the lower edge of the screen.</param>
    [ForScripts]
    public void Show(string text, float y) => tips.FindOrMake().InitNotAni(text, y - GameLogic.Height / 2f);

    /// <summary>Removes all messages, for a window that says the same.</summary>
    public void Clear()
    {
        waiting.Clear();
        interrupted.Clear();
        tips.Hide(static _ => true);
    }

    /// <summary>Lets the messages of this moment begin above their usual place, in which the window that is just opening has more to show.</summary>
    public void Raise(float distance) => lift = distance;

    /// <summary>Lets the messages of this moment, and all that follow, wait until a show has ended.</summary>
    public void HoldBack()
    {
        isShowRunning = true;
        TakeBackNew();
    }

    /// <summary>Shows what has waited for the end of a show.</summary>
    /// <param name="distance">How far above their usual place there is room for messages.</param>
    public void LetGo(float distance = 0)
    {
        if (!isShowRunning)
            return;
        isShowRunning = false;
        lift = distance;
        ShowNext();
    }

    /// <summary>
    /// Removes messages about the page that a window now covers; news that nobody can have read yet come again when it is closed. Other new
    /// ones may belong to the window: they come again once it has unfolded, where they hide none of its words.
    /// </summary>
    public void ClearOld()
    {
        var now = GameTime.RealNow;
        foreach (var tip in tips.Shown)
            if (tip.Message is { IsNews: true, IsRepeated: false } && now - tip.ShownAt < ReadingSeconds)
                interrupted.Add(tip.Message with { IsRepeated = true });
        interrupted.AddRange(waiting.Where(static message => message.IsNews));
        waiting.RemoveAll(static message => message.IsNews);
        tips.Hide(static tip => tip.Message.IsNews);
        TakeBackNew();
        opening?.Kill();
        opening = Tweens.After(OpeningSeconds, () =>
        {
            opening = null;
            tips.FindRoom();
            ShowNext();
            interrupted.ForEach(TellAtHome);
            interrupted.Clear();
        }).InRealTime();
    }

    /// <summary>Removes all news, because the player leaves the village: another one may log in next.</summary>
    public void ForgetNews()
    {
        news.Clear();
        interrupted.Clear();
        waiting.RemoveAll(static message => message.IsNews);
        tips.Hide(static tip => tip.Message.IsNews);
    }

    /// <summary>Takes a message back, since it is no longer true, or a window says the same.</summary>
    public void Withdraw(string text)
    {
        waiting.RemoveAll(message => message.Text == text);
        news.RemoveAll(message => message.Text == text);
        tips.Hide(tip => tip.Text1.Text == text);
    }

    /// <summary>Takes out what a list says about a figure.</summary>
    /// <returns>By how much the figure has changed.</returns>
    private static long TakeChange(List<TipMessage> messages, string figure)
    {
        var change = messages.Where(message => message.Figure == figure).Sum(static message => message.Change);
        messages.RemoveAll(message => message.Figure == figure);
        return change;
    }

    /// <summary>Removes all messages, and lets those wait that nobody can have read yet.</summary>
    private void TakeBackNew()
    {
        lift = 0;
        var unread = tips.Shown.Where(static tip => GameTime.RealNow - tip.ShownAt <= NewSeconds).OrderBy(static tip => tip.ShownAt);
        waiting.InsertRange(0, unread.Select(static tip => tip.Message));
        tips.Hide(static _ => true);
    }

    private void Tell(TipMessage message, float seconds)
    {
        if (message.IsNews && !ServerWait.IsWindowAnswered)
            TellAtHome(message);
        else
            Queue(message, seconds);
    }

    private void TellAtHome(TipMessage message)
    {
        if (LocalSave.IsInBattle)
            return;
        news.Add(message);
        if (news.Count == 1)
            ShowNews();
    }

    private void ShowNews()
    {
        if (LocalSave.IsInBattle)
            news.Clear();
        if (news.Count == 0)
            return;
        if (!IsHomeFree)
        {
            Tweens.After(RetrySeconds, ShowNews).InRealTime();
            return;
        }

        foreach (var message in news)
            Queue(message, UsualSeconds);
        news.Clear();
    }

    private void Queue(TipMessage message, float seconds)
    {
        if (tips.IsBusy || IsHeldBack)
            waiting.Add(message);
        else
            Start(message, Color.White, seconds);
    }

    private void Start(TipMessage message, Color color, float seconds)
    {
        var tip = Begin(message, color, seconds);
        if (!BattleTime.IsRunning && PressedAt is { } pressed)
            tips.Raise(pressed.Y + HeightAbovePress - tip.RestArea.Center.Y);
        tips.FindRoom();
    }

    private TipsUICtrl Begin(TipMessage message, Color color, float seconds)
    {
        var tip = tips.Begin();
        tip.Init(message, color, seconds);
        tips.MoveUp(tip.ExtraHeight, newest: tip);
        return tip;
    }

    private void ShowNext()
    {
        if (waiting.Count == 0 || tips.IsBusy || IsHeldBack)
            return;
        var next = waiting[0];
        waiting.RemoveAt(0);
        Begin(next, Color.White, UsualSeconds);
        if (!BattleTime.IsRunning)
            tips.Raise(lift);
        lift = 0;
        tips.FindRoom();
    }
}
