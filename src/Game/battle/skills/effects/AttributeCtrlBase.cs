using Qel.Util;

namespace Game.Battle;

/// <summary>
/// One effect of a skill, from when the fighter learns it until it loses it. A class reads its numbers in
/// <see cref="OnInitData"/> and begins in <see cref="OnInstall()"/>; what it does through <see cref="Reversible"/> ends by itself.
/// </summary>
public abstract partial class AttributeCtrlBase : Reversible
{
    private readonly OwnEffect ownEffect = new();
    private float hitTime;

    /// <summary>Attributes that the fighter has as long as the effect.</summary>
    protected List<Goods_goods.GoodData> list { get; } = [];

    /// <summary>Something that shows the effect; it goes with it.</summary>
    protected SceneObject? effect { get => ownEffect.Shown; set => ownEffect.Shown = value; }

    /// <summary>Seconds between two hits that <see cref="CanHit"/> lets through.</summary>
    protected float mHitTime { get; set; }

    public new string ClassName => base.ClassName;

    /// <summary>The last four digits of the class's name.</summary>
    public int ClassID => int.TryParse(ClassName.AsSpan(Math.Max(0, ClassName.Length - 4)), out var id) ? id : 0;

    public bool IsInit { get; private set; }

    public Skill_skill m_SkillData { get; private set; } = null!;

    protected int mSkillLevel { get; private set; } = 1;

    protected int mSkillType { get; private set; }

    public void Install(EntityBase entity, Skill_skill skilldata, int skillLv, int skillType, params object[] args)
    {
        m_Entity = entity;
        m_SkillData = skilldata;
        mSkillLevel = skillLv;
        mSkillType = skillType;
        IsInit = true;
        mHitTime = skilldata.GetInputParamFloat(skillLv, "hittime", 0.3f);
        InitData();
        InstallAttrs(1);
        if (args.Length > 0)
            OnInstall(args);
        else
            OnInstall();
    }

    /// <summary>A second call does nothing.</summary>
    public void Uninstall()
    {
        if (!IsInit)
            return;
        IsInit = false;
        RemoveEffect();
        InstallAttrs(-1);
        Guard.Call(this, static skill => skill.OnUninstall());
        Settle();
    }

    public void InitData()
    {
        OnInitData();
        // The first hit counts at once.
        hitTime = Updater.AliveTime - mHitTime;
    }

    /// <param name="symbol">1 gives the attributes of the effect, -1 takes them back.</param>
    public void InstallAttrs(int symbol)
    {
        foreach (var data in list)
            Data.ExcuteAttributes(data.goodType, (long)(symbol * data.value));
    }

    /// <summary>Keeps an effect from answering every hit of a volley: true once in a while.</summary>
    public bool CanHit()
    {
        if (Updater.AliveTime - hitTime <= mHitTime)
            return false;
        hitTime = Updater.AliveTime;
        return true;
    }

    public void RemoveEffect() => ownEffect.End();

    /// <summary>Shows something on the fighter until the skill ends, or something else is shown.</summary>
    protected void ShowEffect([IdOf("Fx_fx")] int fx, Action<SceneObject>? onShown = null)
    {
        RemoveEffect();
        m_Entity.PlayEffect(fx, onLoaded: shown =>
        {
            if (!IsInit || m_Entity.GetIsDead())
            {
                GameLogic.EffectCache(shown);
                return;
            }

            effect = shown;
            if (shown is not null)
                onShown?.Invoke(shown);
        });
    }

    /// <summary>Shows something at its usual place on the fighter, also on one that falls, and keeps it until the skill ends.</summary>
    protected void KeepEffect([IdOf("Fx_fx")] int fx) => m_Entity.PlayEffect(fx, useMap: false, onLoaded: shown => effect = shown);

    protected virtual void OnInitData()
    {
    }

    /// <param name="args">What the giver of the skill says about it.</param>
    protected virtual void OnInstall(object[] args) => OnInstall();

    protected virtual void OnInstall()
    {
    }

    /// <summary>Only for what <see cref="Reversible"/> cannot take back.</summary>
    protected virtual void OnUninstall()
    {
    }
}
