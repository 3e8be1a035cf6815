using Screens.Shared;

namespace Screens.Seasons;

/// <summary>The tasks on the eve of a season.</summary>
public sealed partial class SaiJiQianXiCode : SeasonPage
{
    private const float RowHeight = 134;

    [View] private SaiJiQianXiInfinity mQuestInfinity = null!;
    [View] private SceneObject QuestCopyItem = null!, Scenery = null!;
    [View] private Transform PointEndTran = null!;

    protected override EventPage PageInfo => new(Edition.Eve, Slogan: "赛季前夕任务详情") { RunningText = "前夕剩余时间：%s1" };

    /// <summary>The announcement of the season, which also explains the eve, has no tab of its own.</summary>
    protected override void OnInit()
    {
        base.OnInit();
        TipsBtn?.onClick = () => SceneObject.GetComponentInParent<EventHub>()?.UpdatePageByIndex((int)SaiJiUICtrl.CHILD_TYPE.QianXiInfo);
    }

    /// <summary>Lists the tasks. If they leave enough room, the scenery of the season is shown as well.</summary>
    protected override void Fill(bool isOpening)
    {
        var tasks = Edition.TasksOf(SeasonEdition.EveTask);
        var freeHeight = ((RectTransform)mQuestInfinity.Transform).Rect.Height - tasks.Count * RowHeight;
        Scenery.SetActive(freeHeight >= ((RectTransform)Scenery.Transform).Rect.Height);
        mQuestInfinity.Show(QuestCopyItem, tasks, (row, task) =>
        {
            row.PointTarget = PointEndTran;
            row.Show(Edition.EveTasks, task, Edition.HubWindow);
        }, isOpening);
    }
}

/// <summary>A task of an eve.</summary>
public sealed class SaiJiQianXiItem : SeasonBarRow;

public sealed class SaiJiQianXiInfinity : InfinityBase<SaiJiQianXiItem>;

/// <summary>Announces the season that is about to begin.</summary>
public sealed partial class SaiJiQianXiInfoCode : SeasonPage
{
    [View] private Label DateText = null!, NoticeText = null!, DescText1 = null!, DescText2 = null!;

    protected override EventPage PageInfo => new(Edition.Eve, "赛季预告");

    /// <summary>The back key leads to the tasks again, from which the player has come.</summary>
    protected override void OnInit()
    {
        base.OnInit();
        ClosePanelAction = () => SceneObject.GetComponentInParent<EventHub>()?.UpdatePageByIndex((int)SaiJiUICtrl.CHILD_TYPE.QianXi);
    }

    protected override void Fill(bool isOpening)
    {
        DateText.Text = Save.Events.DateText(Edition.Eve);
        NoticeText.Text = Text($"赛季{Edition.Letter}前夕活动规则文字说明");
        DescText1.Text = Text($"赛季{Edition.Letter}前夕广告语");
        DescText2.Text = Text($"赛季{Edition.Letter}前夕活动文字描述");
    }
}

/// <summary>Lists the ways in which the player can raise his tally.</summary>
public sealed partial class SaiJiZhanJiCode : SeasonPage
{
    [View] private Festivals.FestivalBornItemInfinity mItemInfinity = null!;
    [View] private SceneObject BornItemCopy = null!;

    protected override EventPage PageInfo => new(Edition.Eve, "战绩获取", "以下途径均可获得战绩");

    protected override void Fill(bool isOpening)
    {
        var sources = Tables.SaiJiZhanJiList.GetAllBeans()
            .Where(source => source.CarnivalID == Edition.Eve)
            .DistinctBy(static source => source.ID)
            .OrderBy(static source => source.Sort);
        mItemInfinity.Show(BornItemCopy, [.. sources], (row, source) => row.InitData(source, Edition.HubWindow), isOpening);
    }
}
