using ClientLogic.Data;

namespace Screens.Equipment;

/// <summary>The page that moves the skill of a piece to another piece of the same series. The first piece is taken apart.</summary>
public sealed partial class GiftMovePage : ArtisanPage
{
    private const int MinLevel = 5;
    private const int PageEffect = 10009055, ReadyEffect = 10009057, DoneEffect = 10009054;

    [View] private ElderForgeCostOne From = null!, To = null!;
    [View] private SceneObject SkillShiftTipsObj = null!;
    [View] private Label SkillShiftTipsText = null!, SkillShiftTipsText2 = null!;

    private DItem? giver, receiver;
    private string lastGift = "";

    protected override WorkKind Kind { get; } = new("转移", "暂未获得符合条件的材料！", "装备神赐技能转移说明文字", ReadyEffect) { AirEffect = PageEffect };

    protected override IEnumerable<DItem?> ListedItems => Pieces.BagItems.Where(CanChoose).BestFirst();

    protected override bool CanWork => giver is not null && receiver is not null
        && RuleOf(giver) is { } rule && Save.Missing(rule.ConsumeMatSet.Costs()).Count == 0;

    protected override Transform? NextPlace
    {
        get
        {
            if (giver is null)
                return From.Transform.Parent;
            return receiver is null ? To.Transform.Parent : null;
        }
    }

    public override void OnLanguageChange()
    {
        SkillShiftTipsText2.Text = Text("转移神赐的装备将会被分解");
        base.OnLanguageChange();
    }

    public override void OnHandleNotification(INotification notification)
    {
        base.OnHandleNotification(notification);
        if (notification.Name != NotifyConst.On_DaGongJiang_SkillShift_OnCall || receiver is not { } target)
            return;
        PlayDoneEffect(DoneEffect, ReadyEffectTran);
        var result = ItemInfo(target);
        result.IsSkillShiftBack = true;
        result.LastSkillDescStr = lastGift;
        StartResultSteps().Wait(1.5f).Call(From.Hide).Wait(0.5f).Call(() => ShowResult(result));
    }

    protected override void OnInit()
    {
        base.OnInit();
        From.ClickAction = () =>
        {
            Clear();
            Redraw();
        };
        To.ClickAction = () =>
        {
            receiver = null;
            Redraw();
        };
    }

    protected override void Clear()
    {
        giver = null;
        receiver = null;
        lastGift = "";
    }

    protected override void DrawBench()
    {
        Show(From, giver);
        Show(To, receiver);
        SkillShiftTipsText.Text = giver is null ? "" : GiftTextOf(giver);
        SkillShiftTipsObj.SetActive(SkillShiftTipsText.Text.Length > 0);
        ShowCosts(giver is null ? [] : RuleOf(giver)?.ConsumeMatSet.Costs() ?? []);
    }

    protected override void FillCell(DItem item, RecastEquipOne cell)
    {
        var isChosen = item == giver || item == receiver;
        cell.InitData(Save.GetEquipOneByDitem(item, isWear: false), isChosen, isGray: false);
        cell.OnClickCall = () =>
        {
            if (!isChosen)
                ShowPiece(item, () => PutIn(item));
        };
    }

    protected override void Work()
    {
        if (giver is not { } from || receiver is not { } to || RuleOf(from) is not { } rule)
            return;
        // The skill that is there may have better numbers.
        var replaced = GiftTextOf(to);
        var question = Text("是否开始神赐转移？");
        if (replaced != GiftTextOf(from))
            question += '\n' + Text("神赐将被替换：%s1", replaced);
        Pieces.UseUp([from], question, UsualQuestion.WithCountdown, () => BeginWork(() =>
        {
            lastGift = replaced;
            Save.base_lg.ArtizanGodSkil_Transfer(rule.ID, from.Place().Box, from.Place().Slot, to.Place().Box, to.Place().Slot);
        }));
    }

    /// <summary>Whether a piece can be chosen now: first one with a skill that can move, then another one of its series.</summary>
    private bool CanChoose(DItem item)
    {
        if (Pieces.RowOf(item) is not { IsEquipment: true, StepLevel: >= MinLevel } row)
            return false;
        return giver is null ? RuleOf(item) is not null : Pieces.RowOf(giver)?.GroupID == row.GroupID;
    }

    /// <summary>The row that says what it costs to move a skill in the series of a piece; null if skills cannot move there.</summary>
    private static ArtizanGodSkill? RuleOf(DItem item)
    {
        var series = Pieces.RowOf(item)?.GroupID ?? 0;
        return series > 0 ? Tables.ArtizanGodSkill.GetAllBeans().Find(rule => rule.EquipSet.Contains(series)) : null;
    }

    private static string GiftTextOf(DItem item) =>
        string.Join('\n', Tables.Equip_equip.GetEquipShowSkillAttributes(item, new() { EquipID = (int)item.ItemID }));

    private static void Show(ElderForgeCostOne cell, DItem? item)
    {
        if (item is null)
            cell.Hide();
        else
            cell.InitData(item, isWear: false);
    }

    private void PutIn(DItem item)
    {
        var isFirst = giver is null;
        if (isFirst)
            giver = item;
        else
            receiver = item;
        RedrawWith((isFirst ? From : To).Transform.Parent!, isFirst);
    }
}
