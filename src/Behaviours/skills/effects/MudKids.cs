namespace Game.Battle;

/// <summary>
/// Hits may call a child of mud, which fights for a while and bursts at its end.
/// Two upgrades make three of them, each of its own kind, and tougher ones.
/// </summary>
public sealed class SkillAlone1021029() : LuckySummon(When.PlainBulletHit, body: 1834, seconds: 20, pause: 1)
{
    /// <summary>Li makes the hero stronger; Cheng and Hu are surrounded by a buff each.</summary>
    private const int Li = 0, Cheng = 1, Hu = 2, KindCount = 3;

    /// <summary>The effect of the first kind when it comes; those of the others follow.</summary>
    private const int FirstComeEffect = 10009007;

    private const int AreaEffect = 10009000;

    /// <summary>The skill at whose icon the given attack is shown.</summary>
    private const int BakedClaySkill = 1021031;

    private readonly List<int> undrawnKinds = [];

    /// <summary>For each child, what takes back all that it has given.</summary>
    private readonly Dictionary<EntityPartBodyBase, List<Action>> endingsOf = [];
    private SkillAlone1021030? threeMudKids;
    private SkillAlone1021031? bakedClay;
    private float givenAttack;
    private int nextKind;

    protected override (float Chance, float Strength) ChanceAndStrength => (GetInt("ratio", 10), GetHiratio(0.8f));

    protected override int Body => GetInt("callid", 1834) + (IsLearnSkill4() ? 1 + nextKind : 0);

    protected override float Seconds => bakedClay?.Time ?? GetInt("time", 20);

    private int MaxKinds => IsLearnSkill4() ? KindCount : 1;

    public bool IsLearnSkill4() => threeMudKids is not null;

    [ForScripts]
    public bool IsLearnSkill6() => bakedClay is not null;

    public void OnLearnSkill4(SkillAlone1021030 threeMudKids) => this.threeMudKids = threeMudKids;

    public void OnLearnSkill6(SkillAlone1021031 bakedClay) => this.bakedClay = bakedClay;

    public void OnRemoveSkill4() => threeMudKids = null;

    public void OnRemoveSkill6() => bakedClay = null;

    protected override void OnInitData()
    {
        base.OnInitData();
        mHitTime = GetInt("cd", 1);
    }

    protected override void OnInstall()
    {
        base.OnInstall();
        InitSkillData();
    }

    protected override bool ShouldAnswer(EntityBase? target, in HitStruct hit) => CanCallAnother();

    protected override void Act(EntityBase? target, in HitStruct hit)
    {
        nextKind = ChooseKind();
        base.Act(target, hit);
    }

    protected override (float X, float Z) ChoosePosition(EntityBase host) =>
        PositionNear(host, GetInt("maxrange", 5), GetInt("minrange", 1));

    protected override void OnSummoned(EntityPartBodyBase part)
    {
        part.CanPlayRemoveEffect = false;
        var endings = endingsOf[part] = [];
        if (threeMudKids is { } kinds)
            OnCreateSkill4Part(part, kinds, endings);
        if (bakedClay is { } upgrade)
            GiveAttackOfSkill6(upgrade.Attack, endings);
    }

    /// <summary>Takes back what the child had given, and lets it burst.</summary>
    protected override void OnGone(EntityPartBodyBase part)
    {
        if (endingsOf.Remove(part, out var endings))
            endings.ForEach(static end => end());
        if (!m_Entity.Exists())
            return;
        var burst = GameLogic.PlaceArea<SkillAloneAttrGoodBase>(GetInt("expEffectid", 10009002),
            part.position, m_Entity, mSkillLevel, mSkillType);
        burst?.SetSize(GetFloat("expSize", 8));
        burst?.SetEntityBeforehit(-GameLogic.GetHeroAttackBase(GetFloat("expHitratio", 3)), force: true);
    }

    private void InitSkillData()
    {
        threeMudKids = Learned.Find<SkillAlone1021030>();
        bakedClay = Learned.Find<SkillAlone1021031>();
    }

    private bool CanCallAnother() => Living.Count < MaxKinds;

    private void OnCreateSkill4Part(EntityPartBodyBase part, SkillAlone1021030 kinds, List<Action> endings)
    {
        part.PlayEffect(FirstComeEffect + nextKind);
        Unveil(part);
        if (nextKind == Li)
            GiveAttackOfLi(kinds.Attack, endings);
        else if (nextKind == Cheng)
            CreateEffect(part, kinds.BuffID1, kinds.Size1);
        else
            CreateEffect(part, kinds.BuffID2, kinds.Size2);
    }

    private void GiveAttackOfLi(float attack, List<Action> endings)
    {
        endings.Add(Strengthen(attack));
        m_Entity.PlayEffect(GetInt("fxID_li", 10009005), useMap: false, onLoaded: glow => endings.Add(() => GameLogic.EffectCache(glow)));
    }

    private void GiveAttackOfSkill6(float attack, List<Action> endings)
    {
        endings.Add(Strengthen(attack));
        endings.Add(() => ShowGivenAttack(-attack));
        ShowGivenAttack(attack);
    }

    /// <summary>Draws one of the three kinds. None comes again before all three have come.</summary>
    private int ChooseKind()
    {
        if (undrawnKinds.Count == 0)
            undrawnKinds.AddRange([Li, Cheng, Hu]);
        var index = GetRatioInt(0, undrawnKinds.Count);
        var drawn = undrawnKinds[index];
        undrawnKinds.RemoveAt(index);
        return drawn;
    }

    /// <summary>Shows the child a moment later, so that it steps out of the puff of its arrival.</summary>
    private void Unveil(EntityPartBodyBase part)
    {
        if (part.m_Body?.RotateMask?.SceneObject is not { } body)
            return;
        body.SetActive(false);
        part.After(GetFloat("showTime", 0.8f), () => body.SetActive(true));
    }

    private void CreateEffect(EntityPartBodyBase part, float buff, float size) =>
        part.PlayEffect(AreaEffect, useMap: false, onLoaded: shownArea =>
        {
            if (shownArea?.GetComponentInChildren<BulletTriggerCtrl>(alsoInactive: true) is not { } area)
                return;
            const int NoDamage = 0;
            area.Init(m_Entity, skillLevel: 1, skillType: 0, NoDamage, (int)buff, size);
            area.EnaleAutoDestroy(false);
            shownArea.Transform.SetParent(part.Transform);
            shownArea.Transform.LocalPosition = default;
            endingsOf[part].Add(() => GameLogic.EffectCache(shownArea));
        });

    /// <summary>Gives the hero more attack, or what the skill's row names instead. Returns what takes it back.</summary>
    private Action Strengthen(float ratio)
    {
        var attribute = GetStr("att", $"Attack% + {ValueHelper.ConvertToString(ratio * 100)}");
        GameLogic.ModifyAttributes(m_Entity, attribute, undo: false, force: false);
        return () => GameLogic.ModifyAttributes(m_Entity, attribute, undo: true, force: true);
    }

    private void ShowGivenAttack(float change)
    {
        givenAttack += change;
        if (givenAttack > 0.001f)
            m_Entity.ShowSkillCount(BakedClaySkill, (int)MathF.Round(givenAttack * 100));
        else
            m_Entity.HideSkillIcon(BakedClaySkill);
    }
}

/// <summary>Three children of mud at once: one makes the hero stronger, the others surround themselves with a buff.</summary>
public sealed class SkillAlone1021030 : Upgrade<SkillAlone1021029>
{
    public float Attack => GetFloat("attack", 0.2f);

    public float Size1 => GetFloat("size1", 10);

    public float Size2 => GetFloat("size2", 10);

    public float BuffID1 => GetFloat("buffid1", 1021030);

    public float BuffID2 => GetFloat("buffid2", 10004021);

    protected override void OnLearn(SkillAlone1021029 main) => main.OnLearnSkill4(this);

    protected override void OnForget(SkillAlone1021029 main) => main.OnRemoveSkill4();
}

/// <summary>The children of mud stay longer, and each of them makes the hero stronger.</summary>
public sealed class SkillAlone1021031 : Upgrade<SkillAlone1021029>
{
    public float Attack => GetFloat("attack", 0.15f);

    public int Time => GetInt("time", 30);

    protected override void OnLearn(SkillAlone1021029 main) => main.OnLearnSkill6(this);

    protected override void OnForget(SkillAlone1021029 main) => main.OnRemoveSkill6();
}
