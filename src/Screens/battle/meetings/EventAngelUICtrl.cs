using Game.Battle;

namespace Screens.Battle;

/// <summary>The dove at the gift desk has a parcel for the hero: a skill.</summary>
[Window(WindowID.WindowID_EventAngel, "EventAngelUIPanel", Layer = eInGame, IsPop = false, State = WindowState.InBattle)]
public sealed partial class EventAngelUICtrl() : WayWindow(WindowID.WindowID_EventAngel)
{
    [View] private Label texttitle = null!, texttitle2 = null!, Effect = null!;
    [View] private ButtonCtrl buttonok1 = null!;
    [View] private List<Label> text_content = null!;
    [View] private List<Image> image = null!;

    private GetData data;

    private static GameFormManager Form => GameLogic.Release.Form;

    /// <summary>The skill in the parcel, and the row that it is drawn from; 0 when none is left.</summary>
    private readonly record struct GetData([IdOf("Skill_skill")] int getid, int formid);

    public override void OnLanguageChange() => (texttitle.Text, texttitle2.Text) = (Text("天使房标题"), Text("天使房标题2"));

    protected override void OnInit() => buttonok1.onClick = OnClickOK1;

    protected override void OnOpen()
    {
        base.OnOpen();
        SoundManager.Instance?.PlayUI(Sounds.OpenInBattle);
        var drawn = Save.RoomChance.Offer("Parcel", static () => Form.GetRandomID(GameFormManager.AngelSkill));
        data = new(Tables.Room_eventangelskill.GetBeanById(drawn)?.GetID ?? 0, drawn);
        text_content[0].Text = data.getid > 0 ? LanguageManager.Instance.GetSkillName(data.getid) : Text("GameTurn_EmptyTitle");
        Effect.Text = data.getid > 0 ? LanguageManager.Instance.GetSkillContent(data.getid) : "";
        image[0].SceneObject.SetActive(data.getid > 0);
        SpriteManager.GetSkillIconByID(data.getid, image[0]);
    }

    protected override void OnClose()
    {
        Tell();
        GameLogic.Self?.OnMissAngel?.Invoke();
        base.OnClose();
    }

    private void OnClickOK1()
    {
        if (data.getid > 0 && GameLogic.Self is { } hero)
        {
            hero.AddSkill(data.getid);
            Form.RemoveID(GameFormManager.AngelSkill, data.formid);
            TipsManager.Instance.ShowSkill(data.getid, false);
        }

        CloseSelf();
    }
}

/// <summary>The bat at the contract desk gives a skill, and takes something.</summary>
[Window(WindowID.WindowID_EventDemon, "EventDemonUIPanel", Layer = eInGame, IsPop = false, State = WindowState.InBattle)]
public sealed partial class EventDemonUICtrl() : WayWindow(WindowID.WindowID_EventDemon)
{
    [View] private Label texttitle = null!, texttitle2 = null!, textok = null!,
        textcancel = null!, text_content1 = null!, text_content2 = null!, Effect = null!;
    [View] private ButtonCtrl buttonok = null!, buttoncancel = null!;
    [View] private Image image_2 = null!;

    [IdOf("Goods_food")] private int loseid;
    [IdOf("Skill_skill")] private int getid;
    private int formid;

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
        SoundManager.Instance?.PlayUI(Sounds.OpenInBattle);
        formid = Save.RoomChance.Offer("Contract", static () => Form.GetRandomID(GameFormManager.DemonSkill));
        var offer = Tables.Room_eventdemontext2skill.GetBeanById(formid);
        var loss = offer?.Loses is { Length: > 0 } losses
            ? Tables.Room_eventdemontext2lose.GetBeanById(Save.RoomChance.Offer("ContractLoss",
                () => losses[GameLogic.Random(0, losses.Length)]))
            : null;
        (getid, loseid) = loss is null ? (0, 0) : (offer!.GetID, loss.LoseID);
        buttonok.SceneObject.SetActive(getid > 0);
        image_2.SceneObject.SetActive(getid > 0);
        SpriteManager.GetSkillIconByID(getid, image_2);
        text_content2.Text = getid > 0 ? $"{Text("获得技能")}: {LanguageManager.Instance.GetSkillName(getid)}" : "";
        Effect.Text = getid > 0 ? LanguageManager.Instance.GetSkillContent(getid) : "";
        text_content1.Text = getid > 0 ? $"{Text("失去")} {Loss()} {Text(loss!.Content1 ?? "")}" : "";
    }

    protected override void OnClose()
    {
        Tell();
        GameLogic.Self?.OnMissDemon?.Invoke();
        base.OnClose();
    }

    private void OnClickOK()
    {
        if (getid > 0 && loseid > 0 && GameLogic.Self is { } hero)
        {
            hero.AddSkill(getid);
            Form.RemoveID(GameFormManager.DemonSkill, formid);
            TipsManager.Instance.ShowSkill(getid, false);
            hero.GetGoods(loseid);
        }

        CloseSelf();
    }

    /// <summary>How much life the hero will lose: the percentages of his skills and of the contract are added up.</summary>
    private long Loss() =>
        Tables.Goods_food.GetBeanById(loseid)?.Values is [var text, ..] && Goods_goods.GetGoodData(text) is { } change
            && GameLogic.Self?.m_EntityData.attribute.HPValue is { } life
            ? life.Value - life.With(life.ValuePercent + (long)change.value) : 0;
}
