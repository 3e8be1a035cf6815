using Screens.Shared;
using Screens.Tribe;

namespace Screens.Pets;

/// <summary>What has just happened to a soul skill. The server reports it, except for New, which the page finds out itself.</summary>
public enum SoulNews
{
    None = -1,
    Unlocked = 0,
    Point = 1,
    Reset = 2,
    Level = 3,
    New = 4,
}

/// <summary>The soul skills that the player has, and those that he could unlock, kind by kind.</summary>
public sealed partial class PetHunJiCode : TribeBaseCtrl
{
    public const string View = "MainUI/Baby/PetNew/PetJiBanPanel";

    private const float TipDistance = 70;

    [View] private Label HunJiNumText = null!, RuleTipsTitle = null!, RuleTipsDesc = null!, SkillTipsTitle = null!, SkillTipsDesc = null!;
    [View] private ButtonCtrl RuleTipsBtn = null!, RuleTipsCloseBtn = null!, SkillTipsCloseBtn = null!;
    [View] private RectTransform SkillTips = null!;
    [View] private SceneObject RuleTipsParent = null!, SkillTipsParent = null!;
    [View] private PetHunJiItemInfinity mInfinity = null!;
    [View] private PetHunJiItem mCopyItem = null!;

    private readonly Dictionary<int, SoulNews> newsBySoul = [];
    private List<BabySoul> listedSouls = [];
    private HashSet<int> lastListed = [], completeKinds = [];
    private Sheet ruleSheet = null!, tipSheet = null!;

    /// <summary>The soul skill that the player has come for; -1 for none.</summary>
    public int NewHunJiID { get; set; } = -1;

    /// <summary>Updates the list of soul skills.</summary>
    /// <param name="soulSkillID">The soul skill that the news is about; -1 for none.</param>
    public void InitUI(int soulSkillID, SoulNews news)
    {
        HunJiNumText.Text = Text("需求货币数量", Currency.SoulLights, Save.CurrencyData[Currency.SoulLights]);
        ListSouls();
        newsBySoul.Clear();
        mInfinity.SetItemCount(listedSouls.Count);
        for (var row = 0; row < listedSouls.Count; row++)
            mInfinity.SetRowLength(row, mCopyItem.HeightFor(listedSouls[row], HasTitle(row)));
        if (lastListed.Count > 0)
            foreach (var soul in listedSouls.Where(soul => !lastListed.Contains(soul.ID)))
                newsBySoul[soul.ID] = SoulNews.New;
        var focus = FindScrollTarget(soulSkillID, news);
        if (soulSkillID >= 0)
            newsBySoul[soulSkillID] = news;
        lastListed = [.. listedSouls.Select(static soul => soul.ID)];
        mInfinity.Refresh();
        var index = listedSouls.FindIndex(soul => soul.ID == focus);
        if (index >= 0)
            mInfinity.ScrollToItem(index);
    }

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        RuleTipsTitle.Text = Text("宠物魂技规则标题");
        RuleTipsDesc.Text = Text("宠物魂技规则文字描述");
        InitUI(NewHunJiID, SoulNews.New); // this runs at each opening too
        NewHunJiID = -1;
    }

    public override void OnHandleNotification(INotification notification)
    {
        if (notification.Name == NotifyConst.On_Baby_SoulSkill_Update_OnCall)
            InitUI(notification.Body as int? ?? -1, (SoulNews)notification.SkillLevel);
    }

    protected override void OnInit()
    {
        ruleSheet = new(RuleTipsParent, RuleTipsCloseBtn);
        tipSheet = new(SkillTipsParent, SkillTipsCloseBtn);
        RuleTipsBtn.onClick = ruleSheet.Open;
        mInfinity.copyItem = mCopyItem.SceneObject;
        mInfinity.updatecallback = FillSoul;
        mInfinity.Init(0);
    }

    protected override void OnClose()
    {
        ruleSheet.Close();
        tipSheet.Close();
    }

    /// <summary>Finds the soul skills to list, and the kinds of which the player has all.</summary>
    private void ListSouls()
    {
        var souls = Save.Souls;
        var soulRows = Tables.BabySoul.GetAllBeans();
        var shownSouls = soulRows.Where(soul => souls.FindSoul(soul.ID) is not null || soul.IsOpen && souls.CanOpen(soul));
        listedSouls = [.. shownSouls.OrderBy(static soul => soul.Type).ThenBy(static soul => soul.Sort).ThenBy(static soul => soul.ID)];
        var complete = soulRows.GroupBy(static soul => soul.Type)
            .Where(kind => kind.All(soul => !soul.IsOpen || souls.FindSoul(soul.ID) is not null));
        completeKinds = [.. complete.Select(static kind => kind.Key)];
    }

    /// <summary>The soul skill that the list scrolls to; -1 for none.</summary>
    private int FindScrollTarget(int soulSkillID, SoulNews news)
    {
        if (soulSkillID < 0)
            return listedSouls.Find(soul => newsBySoul.ContainsKey(soul.ID))?.ID ?? -1;
        return news == SoulNews.New ? soulSkillID : -1;
    }

    /// <summary>Whether a row carries the name of its kind: the first soul skill of each kind does.</summary>
    private bool HasTitle(int row) => row == 0 || listedSouls[row - 1].Type != listedSouls[row].Type;

    private void FillSoul(int index, PetHunJiItem cell)
    {
        if (listedSouls.ElementAtOrDefault(index) is not { } soul)
            return;
        var news = newsBySoul.Remove(soul.ID, out var happened) ? happened : SoulNews.None;
        cell.SceneObject.Name = $"Soul{soul.ID}";
        cell.OpenTipsAction = ShowTip;
        cell.InitData(soul, HasTitle(index), completeKinds.Contains(soul.Type), news);
    }

    private void ShowTip(string name, string words, Transform anchor)
    {
        SkillTips.PutBelow(anchor, TipDistance);
        SkillTipsTitle.Text = name;
        SkillTipsDesc.Text = words;
        tipSheet.Open();
    }
}
