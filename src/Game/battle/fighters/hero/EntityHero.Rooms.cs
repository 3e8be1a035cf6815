using System.Numerics;
using Game.App;

namespace Game.Battle;

/// <summary>The skills that depend on season and wonder gauge, the kills of a hunt, and the dust under the hero's feet.</summary>
public partial class EntityHero
{
    /// <summary>The type of the skills that the wonder gauge gives and takes away.</summary>
    public const int WonderfulSkill = 21;

    private const int IceDustEffect = 3500197;
    private const int DustEffect = 10007040;

    /// <summary>How far the hero runs from one puff of dust to the next.</summary>
    private const float DustDistance = 2;

    private readonly List<SkillBase> seasonSkillList = [];
    private SuperSkillBase? superSkill;
    private float distanceSinceDust;
    private Action<SceneObject?>? onDustLoaded;

    public int heroKillCount { get; private set; }

    private Fx_fx? DustRow => LocalModelManager.Instance.Fx_fx.GetBeanById(m_MoveCtrl?.GetOnIce() == true ? IceDustEffect : DustEffect);

    /// <summary>
    /// Gives the hero the skills of a season's room. Those that he has from the last room stay: given anew, more life would heal him at
    /// each door.
    /// </summary>
    public void InitSeasonSkill(DBCKeyValue[]? skills)
    {
        var roomSkills = IsSeason ? skills ?? [] : [];
        var hasThem = roomSkills.Select(static skill => (skill.KeyInt, skill.IntValue))
            .SequenceEqual(seasonSkillList.Select(static skill => (skill.m_Data.SkillID, skill.mSkillLevel)));
        if (hasThem)
            return;
        ClearSeasonSkill();
        foreach (var skill in roomSkills)
        {
            AddSkillOverLying(skill.KeyInt, skill.IntValue);
            if (GetStackedSkill(skill.KeyInt) is { } installed)
                seasonSkillList.Add(installed);
        }

        // In a battle that is taken up, the full health that it has kept holds what these skills add.
        if (Save.Resumption.CheckOffer())
            m_EntityData.RestoreHP();
    }

    public void ClearSeasonSkill()
    {
        foreach (var skill in seasonSkillList)
            RemoveSkillOverLying(skill.m_Data.SkillID);
        seasonSkillList.Clear();
    }

    public List<SkillBase> GetSeasonSkills() => seasonSkillList;

    /// <summary>Gives the hero its super skill, which two taps set off.</summary>
    public void InitSuperSkill(int skillID)
    {
        ScrollCircle.OnDoubleClick = OnDoubleClick;
        RemoveOldSuperSkill();
        superSkill = SuperSkillBase.Create($"SuperSkill{skillID}");
        superSkill?.Init(this);
    }

    public void RemoveOldSuperSkill()
    {
        superSkill?.DeInit();
        superSkill = null;
    }

    public void DeInitSuperSkill()
    {
        ScrollCircle.OnDoubleClick = null;
        RemoveOldSuperSkill();
    }

    public void OnDoubleClick()
    {
        if (superSkill?.CanUseSkill() == true)
            superSkill.UseSkill();
    }

    /// <summary>The learned skills of the wonder gauge that have an icon.</summary>
    public List<int> GetWonderfulSkills() =>
        GetSkillList().FindAll(static id => Skills.GetBeanById(id) is { SkillIcon: not 0, SkillType: WonderfulSkill });

    public int GetWonderfulSkillCount() => GetSkillList().Count(id => Skills.GetSkillType(id) == WonderfulSkill);

    public void OnGotoNextRoom()
    {
        Action_OngotoNextRoom();
        RemoveSomeBuff();
        OnGoToHuntingRoom();
    }

    public void OnGoToHuntingRoom()
    {
        OnRaceKill -= OnHeroKill;
        if (GameLogic.Release.MapCreatorCtrl?.IsHuntingRoom() != true)
            return;
        heroKillCount = Save.GetPlayerPrefs("OnKillTarget", "OnHeroKill");
        OnRaceKill += OnHeroKill;
    }

    public void OnHeroKill(EntityBase? target)
    {
        if (target is null)
            return;
        Debug.LogFormat("OnHeroKill:{0} ", heroKillCount);
        heroKillCount++;
        Save.SetPlayerPrefs("OnKillTarget", "OnHeroKill", heroKillCount);
        Notice.Send(NotifyConst.On_Hunting_KillTarget_OnCall, body: 1);
    }

    public override void OnSetPositionBy(Vector3 offset) => DoRunBubble(offset.Length());

    public void DoRunBubble(float distance)
    {
        distanceSinceDust += distance;
        if (distanceSinceDust < DustDistance)
            return;
        distanceSinceDust -= DustDistance;
        showRunBubble();
    }

    public void showRunBubble()
    {
        if (m_MoveCtrl?.MoveByJoy() == true && !GetInSurfing() && DustRow is { Path: { } path })
            GameLogic.EffectGet(path, onDustLoaded ??= PlaceDust);
    }

    /// <summary>Lays the dust under the hero's feet. It stays there while he runs on.</summary>
    private void PlaceDust(SceneObject? dust)
    {
        if (dust is null)
            return;
        if (!this.Exists())
        {
            GameLogic.EffectCache(dust);
            return;
        }

        dust.Transform.SetParent(GameNode.m_PoolParent, keepWorldPlace: false);
        dust.Transform.Position = m_Body?.FootMask?.Position ?? position;
        dust.Transform.LocalEulerAngles = new(0, GameRandom.Range(0f, 360f), 0);
        if (DustRow is { SoundID: > 0 } row)
            GameLogic.PlayEffectSound(row.SoundID, dust.Transform.Position, dust);
    }
}
