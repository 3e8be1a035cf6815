using System.Numerics;
using Game.App;
using Game.Battle;
using Mvc.Interfaces;
using Mvc.Patterns;

namespace Screens.Battle;

/// <summary>The gauge of wonder and the skills that it has brought. It steps aside while the doors are open.</summary>
public sealed partial class BattleWonderCtrl : HudPart
{
    private const int WonderfulSkill = 21, Doom = 9900099;
    private const int ChangeEffect = 10009130, PointEffect = 10009127, SlotEffect = 10009129, LastEffect = 10009132, FrameEffect = 10009131;
    private const int GoneSound = 1060069;
    private const float Aside = 150, TipTime = 2;

    [View] private Image[] wonderfulItems = null!;
    [View] private Transform wonderfulProgressBar = null!, progressFXParent = null!;
    [View] private Label txt_wonderfulProgress = null!, txt_wonderfulTip = null!;
    [View] private SceneObject wonderfulTip = null!;
    [View] private Image img_wonderfulTipIcon = null!;

    private readonly EffectLoader change = new(), point = new(), frame = new();
    private readonly Proxy doors = new("WonderfulInfoUpdate");
    private Vector3 place;
    private int lastWonderfulValue = -1, lastCount;

    public override void Open()
    {
        (lastWonderfulValue, lastCount) = (-1, -1);
        SceneObject.SetActive(Map.IsWonderfulFight());
        wonderfulTip.SetActive(false);
        if (!Map.IsWonderfulFight())
            return;
        doors.Event_Para1 = open => Transform.LocalPosition = place - new Vector3(0, open is true ? Aside : 0, 0);
        Facade.Instance.RegisterProxy(doors);
        InitWonderfulInfo();
    }

    public override void Close()
    {
        foreach (var effect in (EffectLoader[])[change, point, frame])
            effect.StopLoad();
        Transform.LocalPosition = place;
    }

    public override void Hear(INotification news)
    {
        if (!Map.IsWonderfulFight())
            return;
        if (news.Name == NotifyConst.On_UpdateWonderfulInfo)
        {
            if (news.Body is int gone)
                WonderfulSkillTip(gone);
            InitWonderfulInfo();
        }
        else if (news.Name == NotifyConst.PUB_UI_UPDATE_CURRENCY && Map.IsLastOfStage)
            frame.StopLoad();
    }

    protected override void Awake() => place = Transform.LocalPosition;

    private void InitWonderfulInfo()
    {
        SceneObject.SetActive(true);
        var value = Save.BettleIn_GetCommonBattleValue("WonderfulValue", 0);
        txt_wonderfulProgress.Text = $"{value}/100";
        wonderfulProgressBar.LocalScale = new(1, Math.Clamp(value / 100f, 0, 1), 1);
        if (lastWonderfulValue != -1 && Math.Abs(value - lastWonderfulValue) is not (0 or 1 or 3 or 100))
            change.PlayUIEffect(ChangeEffect, progressFXParent);
        ShowSkills();
        lastWonderfulValue = value;
    }

    private void ShowSkills()
    {
        var skills = GameLogic.Self?.GetSkillList().Where(static id => LocalModelManager.Instance.Skill_skill.GetBeanById(id) is { SkillIcon: not 0, SkillType: WonderfulSkill }).ToList() ?? [];
        for (var i = 0; i < wonderfulItems.Length; i++)
        {
            wonderfulItems[i].SceneObject.SetActive(i < skills.Count);
            if (i < skills.Count)
                SpriteManager.GetSkillIconByID(skills[i], wonderfulItems[i]);
        }

        if (lastCount >= 0 && skills.Count > lastCount)
            point.PlayUIEffect(skills.Count == wonderfulItems.Length ? LastEffect : lastWonderfulValue < 0 ? SlotEffect : PointEffect, wonderfulItems[Math.Min(skills.Count, wonderfulItems.Length) - 1].Transform);
        if (skills.Contains(Doom) && lastCount != skills.Count)
            frame.PlayUIEffect(FrameEffect, Transform);
        lastCount = skills.Count;
    }

    private void WonderfulSkillTip(int skillID)
    {
        txt_wonderfulTip.Text = Text("奇遇已移除", LanguageManager.Instance.GetSkillName(skillID));
        SpriteManager.GetSkillIconByID(skillID, img_wonderfulTipIcon);
        wonderfulTip.SetActive(true);
        frame.StopLoad();
        SoundManager.Instance?.PlayUI(GoneSound);
        Tweens.New().Change(0.3f, part => wonderfulTip.Transform.LocalScale = new(part)).Wait(TipTime).Call(() => wonderfulTip.SetActive(false)).With(this);
    }
}
