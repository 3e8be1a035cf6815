using System.Numerics;
using Engine.Ui;
using Game.Battle;
using Game.Save;
using Game.Ui;

namespace Game.Services;

/// <summary>
/// Shows short messages above all windows. Each new one moves the others up, and waits as long as it would lie over what the player is to see.
/// </summary>
public sealed class TipsUIManager : CInstance<TipsUIManager>
{
    private const float PauseSeconds = 0.12f;
    private const float UsualSeconds = 1.6f;

    /// <summary>A message that is not older than this may belong to the window that is just opening.</summary>
    private const float NewSeconds = 0.2f;

    /// <summary>So long a player needs for a message. News that a window has interrupted sooner come again, but only once.</summary>
    private const float ReadingSeconds = 0.6f;

    /// <summary>A window that says the same as a message opens within this time.</summary>
    private const float SameMomentSeconds = 1;

    /// <summary>After so long a window has unfolded.</summary>
    private const float OpeningSeconds = 0.3f;

    /// <summary>So often messages at home look whether something else lies below them now.</summary>
    private const float WatchSeconds = 0.1f;

    /// <summary>How far above the middle of a button the answer to its press begins.</summary>
    private const float HeightAbovePress = 66;

    private readonly List<TipMessage> waiting = [];

    private readonly RisingTips<TipsUICtrl> tips;

    /// <summary>Runs until it is time to look again whether a message still has to wait.</summary>
    private Sequence? pause;

    /// <summary>Runs while a window unfolds.</summary>
    private Sequence? opening;

    /// <summary>Runs while there are messages at home.</summary>
    private Sequence? watch;

    /// <summary>How far above their usual place the messages begin that have waited for the window.</summary>
    private float openingLift;

    private bool isShowRunning;

    public TipsUIManager() => tips = new("Game/UI/TipsUIOne", moveUpDistance: 32, PauseSeconds, Sounds.Tip, () => ShowNext());

    /// <summary>Where the player has pressed for what happens just now; null for what happens by itself.</summary>
    private static Vector3? PressedAt => ServerWait.Pressed?.Transform.Position ?? LocalSave.Instance.Purse.PressedAt;

    /// <summary>
    /// Whether the server tells just now what has happened in the village. All else is said by what the player sees before him, as at the
    /// log-in, or in the window in which he has pressed.
    /// </summary>
    private static bool IsNews =>
        LogicClient.GetSingleton().IsReceiving && !ServerWait.IsWindowAnswered
            && !LocalSave.IsInBattle && WindowUI.IsWindowOpened(WindowID.WindowID_Main);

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
    public void ShowChange(string figure, long change) =>
        ShowSum(figure, change, sum => TipMessage.OfChange(figure, sum, IsNews));

    /// <summary>Shows how much of a thing the player has got, together with what he gets of it until he has read of it.</summary>
    /// <param name="write">What the message says of an amount.</param>
    public void ShowGain(long amount, Func<long, string> write)
    {
        var textOfOne = write(1); // a name is not enough: the same helmet can be fine or rare, in another colour
        ShowSum(textOfOne, amount, sum => new(write(sum), IsNews, textOfOne, sum));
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
    public void ShowAtHome(string text)
    {
        if (!LocalSave.IsInBattle)
            Tell(new(text, IsNews: true), UsualSeconds);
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

    /// <summary>Removes the messages of this moment, for a window that says the same.</summary>
    public void Clear()
    {
        waiting.RemoveAll(static message => GameTime.RealNow - message.ToldAt < SameMomentSeconds);
        tips.Hide(static _ => true);
    }

    /// <summary>Lets the messages of this moment begin above their usual place, in which the window that is just opening has more to show.</summary>
    public void Raise(float distance) => openingLift = distance;

    /// <summary>Lets the messages of this moment, and all that follow, wait until a show has ended.</summary>
    public void HoldBack()
    {
        isShowRunning = true;
        TakeBack();
    }

    /// <summary>Shows what has waited for the end of a show.</summary>
    /// <param name="lift">How far above their usual place there is room for messages.</param>
    public void LetGo(float lift = 0)
    {
        if (!isShowRunning)
            return;
        isShowRunning = false;
        ShowNext(lift);
    }

    /// <summary>
    /// Lets messages make way for a window that opens. Those that nobody can have read yet come again, where they hide none of its words.
    /// </summary>
    public void ClearOld()
    {
        TakeBack();
        openingLift = 0;
        opening?.Kill();
        opening = Tweens.After(OpeningSeconds, () =>
        {
            opening = null;
            FindRoom();
            ShowNext(openingLift);
        }).InRealTime();
    }

    /// <summary>Removes all news, because the player leaves the village: another one may log in next.</summary>
    public void ForgetNews()
    {
        waiting.RemoveAll(static message => message.IsNews);
        tips.Hide(static tip => tip.Message.IsNews);
    }

    /// <summary>Takes a message back, since it is no longer true, or a window says the same.</summary>
    public void Withdraw(string text)
    {
        waiting.RemoveAll(message => message.Text == text);
        tips.Hide(tip => tip.Text1.Text == text);
    }

    /// <summary>
    /// Whether nobody can have read a message yet. One that does not tell of the village belongs to the page that a window now covers, unless it
    /// has come with the window.
    /// </summary>
    public static bool IsUnread(TipsUICtrl tip) =>
        !tip.Message.IsRepeated && GameTime.RealNow - tip.ShownAt < (tip.Message.IsNews ? ReadingSeconds : NewSeconds);

    /// <summary>Whether the player had the time to read a message before he last pressed something.</summary>
    private static bool IsLeftBehind(TipsUICtrl tip) => Singletons.Get<Pointers>().LastDeedTime > tip.ShownAt + ReadingSeconds;

    /// <summary>Whether a message would lie over another one that has just begun, or over what the player is to see.</summary>
    private bool MustWait(TipMessage message) => tips.IsBusy || IsHeldBack(message);

    /// <summary>Whether a message would lie over a window that unfolds, a show, or news over any window.</summary>
    private bool IsHeldBack(TipMessage message) => opening is not null || isShowRunning || (message.IsNews && !IsHomeFree);

    /// <summary>Takes out what the waiting messages say about a figure.</summary>
    /// <returns>By how much the figure has changed.</returns>
    private long TakeWaitingChange(string figure)
    {
        var change = waiting.Where(message => message.Figure == figure).Sum(static message => message.Change);
        waiting.RemoveAll(message => message.Figure == figure);
        return change;
    }

    /// <summary>Removes all messages, and lets those wait that nobody can have read yet.</summary>
    private void TakeBack()
    {
        var unread = tips.Shown.FindAll(IsUnread).OrderBy(static tip => tip.ShownAt);
        waiting.InsertRange(0, unread.Select(static tip => tip.Message with { IsRepeated = true }));
        tips.Hide(static _ => true);
    }

    /// <summary>Shows a change. At home it is added to what is said, or waits to be said, of the same figure.</summary>
    private void ShowSum(string figure, long change, Func<long, TipMessage> write)
    {
        if (BattleTime.IsRunning)
        {
            Tell(write(change), UsualSeconds);
            return;
        }

        var sum = change + TakeWaitingChange(figure);
        if (tips.Shown.Find(tip => tip.Message.Figure == figure) is { } shown)
        {
            sum += shown.Message.Change;
            if (sum != 0 && sum > 0 == shown.Message.IsGain)
            {
                shown.Rewrite(write(sum) with { IsNews = shown.Message.IsNews }, UsualSeconds);
                return;
            }

            shown.Hide();
        }

        if (sum != 0)
            Tell(write(sum), UsualSeconds);
    }

    private void Tell(TipMessage message, float seconds)
    {
        if (MustWait(message))
        {
            waiting.Add(message);
            FindRoom();
            LookAgain();
        }
        else
        {
            Start(message, Color.White, seconds);
        }
    }

    private void Start(TipMessage message, Color color, float seconds)
    {
        var tip = Begin(message, color, seconds);
        if (!BattleTime.IsRunning && PressedAt is { } pressed)
            tips.Raise(pressed.Y + HeightAbovePress - tip.RestArea.Center.Y);
        FindRoom();
    }

    private TipsUICtrl Begin(TipMessage message, Color color, float seconds)
    {
        var tip = tips.Begin();
        tip.Init(message, color, seconds);
        tips.MoveUp(tip.ExtraHeight, newest: tip);
        if (!BattleTime.IsRunning)
            watch ??= Tweens.Every(WatchSeconds, Watch).InRealTime();
        return tip;
    }

    private void Watch()
    {
        tips.KeepClear(IsLeftBehind);
        if (!BattleTime.IsRunning && tips.IsShown(static _ => true))
            return;
        watch?.Kill();
        watch = null;
    }

    /// <summary>Shows the first message that no longer has to wait.</summary>
    /// <param name="lift">How far above its usual place it begins.</param>
    private void ShowNext(float lift = 0)
    {
        if (LocalSave.IsInBattle)
            waiting.RemoveAll(static message => message.IsNews);
        if (waiting.Count == 0)
            return;
        LookAgain();
        var next = waiting.FindIndex(message => !MustWait(message));
        if (next < 0)
            return;
        var message = waiting[next];
        waiting.RemoveAt(next);
        Begin(message, Color.White, UsualSeconds);
        if (!BattleTime.IsRunning)
            tips.Raise(lift);
        FindRoom();
    }

    /// <summary>Finds a place for the messages that are shown and those that come right after them.</summary>
    private void FindRoom() => tips.FindRoom(nextCount: waiting.Count(next => !IsHeldBack(next)));

    private void LookAgain()
    {
        pause?.Kill();
        pause = Tweens.After(PauseSeconds, () => ShowNext()).InRealTime();
    }
}
