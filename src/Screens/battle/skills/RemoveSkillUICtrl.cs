using Game.Battle;
using Mvc.Patterns;
using Screens.Shared;

namespace Screens.Battle;

/// <summary>Lets the player choose a skill that the hero loses for good. Two other skills can demand this.</summary>
[Window(WindowID.WindowID_RemoveSkill, "removeskilluipanel", Layer = eInGame, IsPop = false, State = WindowState.InBattle)]
public sealed partial class RemoveSkillUICtrl : MediatorCtrlBase
{
    /// <summary>The two skills that can demand it. The second one heals the hero in return.</summary>
    private const string LostLuggageSkill = "SkillAlone9002008", SpringCleaningSkill = "SkillAlone9900005";

    /// <summary>The flag that is set while one of them waits for the choice.</summary>
    private const string WaitingFlag = "isHave";

    [View] private Label TitleText = null!, DescText = null!, RemoveText = null!;
    [View] private ButtonCtrl RemoveBtn = null!;
    [View] private SceneObject mItemTran = null!;
    [View] private RemoveSkillOne copyitem = null!;
    [View] private SkillDetails mRuleParent = null!;

    private CopiedCells<RemoveSkillOne> cells = null!;
    private int chosenSkill = -1;
    private bool canClick;

    public override void OnLanguageChange()
    {
        if (Save.GetPlayerPrefsBool(LostLuggageSkill, WaitingFlag))
            TitleText.Text = Text("神罚：弃卒保帅");
        else if (Save.GetPlayerPrefsBool(SpringCleaningSkill, WaitingFlag))
            TitleText.Text = Text("奇遇：告别神明");
        DescText.Text = Text("弃卒保帅描述");
        RemoveText.Text = Text("移除");
        InitUI();
    }

    protected override void OnInit()
    {
        cells = new(copyitem, mItemTran);
        RemoveBtn.onClick = Remove;
    }

    protected override void OnOpen()
    {
        canClick = true;
        chosenSkill = -1;
        mRuleParent.Close();
    }

    protected override void OnClose()
    {
        mRuleParent.Close();
        var callback = RemoveSkillProxy.Arguments?.Closeback;
        Facade.Instance.RemoveProxy(RemoveSkillProxy.NAME); // else the callback would run again when a resumed run asks again
        callback?.Invoke();
    }

    private void InitUI()
    {
        cells.Show([.. (GameLogic.Self?.CanRemoveSkillList() ?? []).Index()], (cell, skill) =>
        {
            cell.Init(skill.Item, skill.Item == chosenSkill);
            cell.OpenRuleTip = () => IfClickable(() => mRuleParent.Show(skill.Item, skill.Index));
            cell.Choose = () => IfClickable(() =>
            {
                chosenSkill = skill.Item;
                InitUI();
            });
        });
        RemoveBtn.SetEnable(chosenSkill > 0);
    }

    /// <summary>Runs an action, unless a skill is already being removed.</summary>
    private void IfClickable(Action step)
    {
        if (canClick)
            step();
    }

    private void Remove()
    {
        if (!canClick || chosenSkill <= 0 || GameLogic.Self is not { } hero)
            return;
        canClick = false;
        hero.RemoveSkill(chosenSkill);
        hero.GetLearnSkill().Remove(chosenSkill);
        cells.Shown.First(cell => cell.SkillID == chosenSkill).PlayRemoved();
        var isHealing = Save.GetPlayerPrefsBool(SpringCleaningSkill, WaitingFlag);
        Save.SetPlayerPrefsBool(LostLuggageSkill, WaitingFlag, false);
        Save.SetPlayerPrefsBool(SpringCleaningSkill, WaitingFlag, false);
        if (isHealing)
            hero.m_EntityData.HealWithTip(GameLogic.GetEntityDataArgs<float>(SpringCleaningSkill, "recover"));
        Save.BattleIn?.Refresh();
        mSequencePool.Get().InRealTime().Wait(1).Call(static () => WindowUI.CloseWindow(WindowID.WindowID_RemoveSkill));
    }
}

/// <summary>A skill that the hero can give up.</summary>
public sealed partial class RemoveSkillOne : Component
{
    private const int RemovedEffect = 10008168;

    [View] private ButtonCtrl button = null!, chooseBtn = null!;
    [View] private Image bg = null!, Image = null!;
    [View] private Label ChooseText = null!;
    [View] private SceneObject choose = null!;

    private readonly EffectLoader removedEffect = new();

    public int SkillID { get; private set; }

    public Action? OpenRuleTip { get; set; }

    public Action? Choose { get; set; }

    public void Init(int skill, bool isChosen)
    {
        SkillID = skill;
        SpriteManager.GetUICommon($"learnskillbg00{(Tables.Skill_skill.GetBeanById(skill)?.Quality ?? 0) + 1}", bg);
        SpriteManager.GetSkillIconByID(skill, Image);
        ChooseText.Text = Text("选择");
        choose.SetActive(isChosen);
        removedEffect.StopLoad();
    }

    public void PlayRemoved() => removedEffect.PlayUIEffect(RemovedEffect, Image.Transform);

    protected override void Awake()
    {
        button.onClick = () => OpenRuleTip?.Invoke();
        chooseBtn.onClick = () => Choose?.Invoke();
    }
}
