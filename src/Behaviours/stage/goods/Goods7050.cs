/*
 * Runs a timed prize: the book starts shut, with a countdown if its row has a time limit, and
 * reveal is given OnOpenBook to open it. Then a touch by the hero leads to StartCollection, which
 * saves the page, shows a window and shuts the book. If the limit passes first, TimeOut hides it
 * and ends reveal. isOpen, isCollected and isLost decide what a touch still does, and a timeLimit
 * of 0 or less means that no clock runs.
 */
using ClientLogic.Common.ConfigBase;
using Game.Save;
using Game.Services;
using Game.Ui;
using Qel.Util;

namespace Game.Battle;

/// <summary>
/// The shy book of a season's islands. If the room is won in time the book opens, and the hero gets one of its pages when he touches it.
/// If he is too late, the book is gone.
/// </summary>
public sealed class Goods7050 : GoodsBase
{
    private const int OpenSound = 1040250, TakenEffect = 10008508;

    private readonly Reveal reveal = new();
    private LightArrowCtrl? countdown;
    private RowData data = new();
    private bool isOpen, isCollected, isLost;
    private float startTime, timeLimit;
    private int bookID;

    /// <summary>The pictures of the book: shut, open, and without its page.</summary>
    private SceneObject? closeBook, openBook, collectionBook;

    /// <summary>Whether it lies open, so that a touch gives a page.</summary>
    public bool HasPage => isOpen && !isCollected;

    protected override bool IsHarmless => true;

    private static LocalSave Save => LocalSave.Instance;

    private static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    public override void UpdateProcess(float interpolation)
    {
        if (Hero is not { } hero || timeLimit <= 0)
            return;
        // Setting the limit to 0 stops the check below in later updates, so from then on the book
        // cannot run out of time.
        if (hero.IsLastMonster())
            ShowTimeLimit(0);
        else if (!hero.GetIsDead() && Updater.AliveTime - startTime > timeLimit)
            TimeOut();
    }

    protected override void AwakeInit()
    {
        AddGood();
        ShowGood(true);
        closeBook = SceneObject.Find("closeBook");
        openBook = SceneObject.Find("openBook");
        collectionBook = SceneObject.Find("collectionBook");
        collectionBook?.SetActive(false);
        countdown = SceneObject.GetComponentInChildren<LightArrowCtrl>(alsoInactive: true);
    }

    protected override void StartInit()
    {
        base.StartInit();
        bookID = Math.Max(1, Map.GetCollectionID());
        data = LocalModelManager.Instance.Level_main.GetCollectionData(bookID);
        UpdateCollected();
        Debug.LogFormat("创建采集物ID:{0},是否采集：{1}", bookID, isCollected);
        // UpdateProcess measures from here: started at 10 with a limit of 30, the book is lost
        // once the time is past 40.
        startTime = Updater.AliveTime;
        OpenBook(false);
        ShowTimeLimit(data.GetFloat("Time", -1));
        if (closeBook is not null)
            reveal.OpenWithDoors("EventsCollectionProxy", closeBook, OnOpenBook, () => !isCollected);
    }

    protected override void ChildTriggerEnter(SceneObject other)
    {
        if (isOpen && IsHero(other))
            StartCollection();
    }

    protected override void OnDeInit()
    {
        base.OnDeInit();
        reveal.End();
    }

    /// <summary>Asks whether the page can still be had.</summary>
    private void UpdateCollected() => isCollected = !Save.base_lg.QuestActivityBox_CanCollection(bookID);

    private void ShowTimeLimit(float seconds)
    {
        timeLimit = seconds;
        countdown?.Show(seconds > 0, Math.Max(1, seconds));
    }

    private void OnOpenBook()
    {
        // The limit ends first; otherwise UpdateProcess could still take away the open book.
        ShowTimeLimit(0);
        OpenBook(true);
        isOpen = !isLost;
        if (!isCollected)
            SoundManager.Instance?.PlayUI(OpenSound);
    }

    private void OpenBook(bool open)
    {
        openBook?.SetActive(open);
        closeBook?.SetActive(!open);
        // A shut book has its box disabled, so the hero's touch counts only while it is open.
        m_Box?.Enabled = open;
    }

    private void StartCollection()
    {
        // Asked again, as the answer from StartInit may be out of date by now.
        UpdateCollected();
        Debug.LogFormat("采集物ID:{0},是否采集：{1}", bookID, isCollected);
        if (isCollected)
        {
            TipsUIManager.Instance.ShowByTID("已经收集过了！");
            return;
        }

        ShowTips();
        Save.base_lg.Game_GameCollection(Map.GetCollectionID());
        OpenBook(false);
        isOpen = false;
    }

    private void ShowTips()
    {
        var page = GameTexts.Text(data.GetString("Chapter") ?? "") + GameTexts.Text(data.GetString("Page") ?? "");
        var text = $"{GameTexts.Text("恭喜你获得了")}\n\n\n\n{page}";
        WindowUI.ShowPopWindowOneUI(GameTexts.Text("智慧全书"), text, GameTexts.Text("确定"), showCloseButton: false, () =>
        {
            // The picture without the page appears only when the window calls back, not at the
            // moment of saving.
            collectionBook?.SetActive(true);
            Hero?.PlayEffect(TakenEffect);
        }, "CaiJiShu");
    }

    private void TimeOut()
    {
        // Should OnOpenBook still run after this, isLost keeps isOpen false, so no page is given.
        isLost = true;
        isOpen = false;
        Map.NoteLostBook();
        ShowTimeLimit(0);
        ShowGood(false);
        closeBook?.SetActive(false);
        reveal.End();
    }
}
