/*
 * Takes a collectible book from shut to collected or lost. StartInit reads the book's row, shuts
 * it, starts a countdown and registers OnOpenBook with reveal; UpdateProcess calls TimeOut if the
 * countdown runs out first. OnOpenBook stops the clock and sets startTrap, after which the hero's
 * touch runs StartCollection, which saves the page and shuts the book. A cdTime above 0 means that
 * the clock runs, and startTrap that a touch counts.
 */
using ClientLogic.Common.ConfigBase;
using Game.Save;
using Game.Services;
using Game.Ui;
using Qel.Util;

namespace Game.Battle;

/// <summary>
/// The shy book of a season's islands. It opens when the room is won in time, and whoever touches it then has one of its pages. Too
/// late, and it is gone.
/// </summary>
public sealed class Goods7050 : GoodsBase
{
    private const int OpenSound = 1040250, TakenEffect = 10008508;

    private readonly Reveal reveal = new();
    private LightArrowCtrl? lightArrow;
    private RowData data = new();
    private bool startTrap, collected, timeOut;
    private float trapTime, cdTime;
    private int cid;

    /// <summary>The book as it is: shut, open, and without its page.</summary>
    private SceneObject? closeBook, openBook, collectionBook;

    /// <summary>It lies open, and whoever touches it gets a page.</summary>
    public bool HasPage => startTrap && !collected;

    protected override bool IsHarmless => true;

    private static LocalSave Save => LocalSave.Instance;

    private static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    public override void UpdateProcess(float interpolation)
    {
        if (Hero is not { } hero || cdTime <= 0)
            return;
        // A dead hero only postpones the end: time goes on counting, so the book can be lost in
        // the first update in which he is alive again.
        if (hero.IsLastMonster())
            ShowCDTime(0);
        else if (!hero.GetIsDead() && Updater.AliveTime - trapTime > cdTime)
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
        lightArrow = SceneObject.GetComponentInChildren<LightArrowCtrl>(alsoInactive: true);
    }

    protected override void StartInit()
    {
        base.StartInit();
        // Comes first, because the row and Look both go by cid.
        cid = Math.Max(1, Map.GetCollectionID());
        data = LocalModelManager.Instance.Level_main.GetCollectionData(cid);
        Look();
        Debug.LogFormat("创建采集物ID:{0},是否采集：{1}", cid, collected);
        trapTime = Updater.AliveTime;
        OpenBook(false);
        ShowCDTime(data.GetFloat("Time", -1));
        if (closeBook is not null)
            reveal.Await("EventsCollectionProxy", closeBook, OnOpenBook, () => !collected);
    }

    protected override void ChildTriggerEnter(SceneObject o)
    {
        if (startTrap && IsHero(o))
            StartCollection();
    }

    protected override void OnDeInit()
    {
        base.OnDeInit();
        reveal.End();
    }

    /// <summary>Whether the page can still be had.</summary>
    private void Look() => collected = !Save.base_lg.QuestActivityBox_CanCollection(cid);

    private void ShowCDTime(float time)
    {
        cdTime = time;
        // The light gets at least 1, so a time of 0.5 is shown as 1, though the clock itself runs
        // for 0.5.
        lightArrow?.Show(time > 0, Math.Max(1, time));
    }

    private void OnOpenBook()
    {
        // Stops the clock first, or UpdateProcess could still take the open book away.
        ShowCDTime(0);
        OpenBook(true);
        // Set even if the page was collected before: a touch then brings the tip, while HasPage
        // stays false.
        startTrap = !timeOut;
        if (!collected)
            SoundManager.Instance?.PlayUI(OpenSound);
    }

    private void OpenBook(bool open)
    {
        openBook?.SetActive(open);
        closeBook?.SetActive(!open);
        m_Box?.Enabled = open;
    }

    private void StartCollection()
    {
        // Asks the save again, since the answer from StartInit may be out of date by now.
        Look();
        Debug.LogFormat("采集物ID:{0},是否采集：{1}", cid, collected);
        if (collected)
        {
            TipsUIManager.Instance.ShowByTID("已经收集过了！");
            return;
        }

        ShowTips();
        Save.base_lg.Game_GameCollection(Map.GetCollectionID());
        OpenBook(false);
        // The field collected is not updated here; startTrap alone keeps a second touch from
        // collecting again and makes HasPage false.
        startTrap = false;
    }

    private void ShowTips() => WindowUI.ShowPopWindowOneUI(GameTexts.Text("智慧全书"),
        $"{GameTexts.Text("恭喜你获得了")}\n\n\n\n{GameTexts.Text(data.GetString("Chapter") ?? "")}{GameTexts.Text(data.GetString("Page") ?? "")}",
        GameTexts.Text("确定"), false, () =>
        {
            collectionBook?.SetActive(true);
            Hero?.PlayEffect(TakenEffect);
        }, "CaiJiShu");

    private void TimeOut()
    {
        // Keeps a late OnOpenBook from arming the book.
        timeOut = true;
        startTrap = false;
        Map.LoseBook();
        ShowCDTime(0);
        ShowGood(false);
        closeBook?.SetActive(false);
        reveal.End();
    }
}
