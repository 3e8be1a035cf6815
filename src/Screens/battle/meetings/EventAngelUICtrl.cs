using ClientLogic.GameCommon;
using Game.Battle;
using Screens.Equipment;

namespace Screens.Battle;

/// <summary>The dove at the gift desk gives the hero a parcel with a skill.</summary>
[Window(WindowID.WindowID_EventAngel, "EventAngelUIPanel", Layer = eInGame, IsPop = false, State = WindowState.InBattle)]
public sealed partial class EventAngelUICtrl() : MeetingWindow(WindowID.WindowID_EventAngel)
{
    [View] private Label texttitle = null!, texttitle2 = null!, Effect = null!;
    [View] private ButtonCtrl buttonok1 = null!;
    [View] private List<Label> text_content = null!;
    [View] private List<Image> image = null!;

    private Parcel parcel;

    private static GameFormManager Form => GameLogic.Release.Form;

    /// <summary>What is in the parcel.</summary>
    /// <param name="SkillID">The skill; 0 when none is left.</param>
    /// <param name="RowID">The row from which the skill is drawn.</param>
    private readonly record struct Parcel([IdOf("Skill_skill")] int SkillID, int RowID);

    public override void OnLanguageChange()
    {
        texttitle.Text = Text("天使房标题");
        texttitle2.Text = Text("天使房标题2");
    }

    protected override void OnInit() => buttonok1.onClick = OnClickOK1;

    protected override void OnOpen()
    {
        base.OnOpen();
        var drawnRow = Save.RoomChance.DrawOnce("Parcel", static () => Form.GetRandomID(GameFormManager.AngelSkill));
        parcel = new(Tables.Room_eventangelskill.GetBeanById(drawnRow)?.GetID ?? 0, drawnRow);
        var skill = parcel.SkillID;
        text_content[0].Text = skill > 0 ? LanguageManager.Instance.GetSkillName(skill) : Text("GameTurn_EmptyTitle");
        Effect.Text = skill > 0 ? LanguageManager.Instance.GetSkillContent(skill) : "";
        image[0].SceneObject.SetActive(skill > 0);
        SpriteManager.GetSkillIconByID(skill, image[0]);
    }

    protected override void OnClose()
    {
        ReportChoice();
        GameLogic.Self?.OnMissAngel?.Invoke();
        base.OnClose();
    }

    private void OnClickOK1()
    {
        if (parcel.SkillID > 0 && GameLogic.Self is { } hero)
        {
            hero.AddSkill(parcel.SkillID);
            Form.RemoveID(GameFormManager.AngelSkill, parcel.RowID);
            TipsManager.Instance.ShowSkill(parcel.SkillID, atOnce: false);
        }

        CloseSelf();
    }
}

/// <summary>The bat at the contract desk gives a skill, and takes some life for it.</summary>
[Window(WindowID.WindowID_EventDemon, "EventDemonUIPanel", Layer = eInGame, IsPop = false, State = WindowState.InBattle)]
public sealed partial class EventDemonUICtrl() : MeetingWindow(WindowID.WindowID_EventDemon)
{
    [View]
    private Label texttitle = null!, texttitle2 = null!, textok = null!,
        textcancel = null!, text_content1 = null!, text_content2 = null!, Effect = null!;
    [View] private ButtonCtrl buttonok = null!, buttoncancel = null!;
    [View] private Image image_2 = null!;

    [IdOf("Goods_food")] private int lossID;
    [IdOf("Skill_skill")] private int skillID;
    private int rowID;

    private static GameFormManager Form => GameLogic.Release.Form;

    public override void OnLanguageChange()
    {
        texttitle.Text = Text("恶魔房标题");
        texttitle2.Text = Text("恶魔房标题2");
        textok.Text = Text("签订");
        textcancel.Text = Text("拒绝");
    }

    protected override void OnInit()
    {
        buttoncancel.onClick = CloseSelf;
        buttonok.onClick = OnClickOK;
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        rowID = Save.RoomChance.DrawOnce("Contract", static () => Form.GetRandomID(GameFormManager.DemonSkill));
        var offer = Tables.Room_eventdemontext2skill.GetBeanById(rowID);
        var losses = offer?.Loses ?? [];
        var loss = losses.Length == 0 ? null : Tables.Room_eventdemontext2lose.GetBeanById(
            Save.RoomChance.DrawOnce("ContractLoss", () => losses[GameLogic.Random(0, losses.Length)]));
        skillID = loss is null ? 0 : offer!.GetID;
        lossID = loss?.LoseID ?? 0;
        buttonok.SceneObject.SetActive(skillID > 0);
        image_2.SceneObject.SetActive(skillID > 0);
        SpriteManager.GetSkillIconByID(skillID, image_2);
        text_content2.Text = skillID > 0 ? AttributeTexts.Labelled(Text("获得技能"), LanguageManager.Instance.GetSkillName(skillID)) : "";
        Effect.Text = skillID > 0 ? LanguageManager.Instance.GetSkillContent(skillID) : "";
        text_content1.Text = skillID > 0 ? $"{Text("失去")} {LifeLoss()} {Text(loss!.Content1 ?? "")}" : "";
    }

    protected override void OnClose()
    {
        ReportChoice();
        GameLogic.Self?.OnMissDemon?.Invoke();
        base.OnClose();
    }

    private void OnClickOK()
    {
        if (skillID > 0 && lossID > 0 && GameLogic.Self is { } hero)
        {
            hero.AddSkill(skillID);
            Form.RemoveID(GameFormManager.DemonSkill, rowID);
            TipsManager.Instance.ShowSkill(skillID, atOnce: false);
            hero.GetGoods(lossID);
            Save.SetCustomData(PlayerSlot.SeenDeed, (int)Deed.Bargain);
        }

        CloseSelf();
    }

    /// <summary>How much life the hero will lose. The percentages of his skills and of the contract are added up.</summary>
    private long LifeLoss()
    {
        if (Tables.Goods_food.GetBeanById(lossID)?.Values is not [var text, ..] || Goods_goods.GetGoodData(text) is not { } change)
            return 0;
        if (GameLogic.Self?.m_EntityData.attribute.HPValue is not { } maxLife)
            return 0;
        return maxLife.Value - maxLife.ResultWith(maxLife.ValuePercent + (long)change.value);
    }
}
