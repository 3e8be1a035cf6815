using Qel.Util;

namespace Game.Battle;

/// <summary>
/// An effect of a skill. It lasts while the fighter has the skill. A subclass reads its numbers in
/// <see cref="OnInitData"/> and starts in <see cref="OnInstall()"/>. What it does through <see cref="Reversible"/> is undone by itself.
/// </summary>
public abstract partial class AttributeCtrlBase : Reversible
{
    private readonly OwnEffect ownEffect = new();
    private float lastHitTime;

    /// <summary>Attributes that the fighter has while the effect lasts.</summary>
    protected List<Goods_goods.GoodData> list { get; } = [];

    /// <summary>The object that shows the effect. It ends with the effect.</summary>
    protected SceneObject? effect { get => ownEffect.Shown; set => ownEffect.Shown = value; }

    /// <summary>Seconds between two hits that <see cref="CanHit"/> allows.</summary>
    protected float mHitTime { get; set; }

    public new string ClassName => base.ClassName;

    /// <summary>The last four digits of the class's name.</summary>
    public int ClassID => int.TryParse(ClassName.AsSpan(Math.Max(0, ClassName.Length - 4)), out var id) ? id : 0;

    public bool IsInit { get; private set; }

    public Skill_skill m_SkillData { get; private set; } = null!;

    protected int mSkillLevel { get; private set; } = 1;

    protected int mSkillType { get; private set; }

    public void Install(EntityBase entity, Skill_skill skillData, int skillLevel, int skillType, params object[] args)
    {
        m_Entity = entity;
        m_SkillData = skillData;
        mSkillLevel = skillLevel;
        mSkillType = skillType;
        IsInit = true;
        mHitTime = skillData.GetInputParamFloat(skillLevel, "hittime", 0.3f);
        InitData();
        InstallAttrs(1);
        if (args.Length > 0)
            OnInstall(args);
        else
            OnInstall();
    }

    /// <summary>Ends the effect. A second call does nothing.</summary>
    public void Uninstall()
    {
        if (!IsInit)
            return;
        IsInit = false;
        RemoveEffect();
        InstallAttrs(-1);
        Guard.Call(this, static skill => skill.OnUninstall());
        UndoAll();
    }

    public void InitData()
    {
        OnInitData();
        // The first hit is allowed at once.
        lastHitTime = Updater.AliveTime - mHitTime;
    }

    /// <param name="symbol">1 gives the attributes of the effect, -1 takes them back.</param>
    public void InstallAttrs(int symbol)
    {
        foreach (var attribute in list)
            Data.ExcuteAttributes(attribute.goodType, (long)(symbol * attribute.value));
    }

    /// <summary>
    /// Counts this hit, if enough time has passed since the last one that counted. Returns whether it counts. Of the hits of a volley,
    /// which come almost at once, only the first one does.
    /// </summary>
    public bool CanHit()
    {
        if (Updater.AliveTime - lastHitTime <= mHitTime)
            return false;
        lastHitTime = Updater.AliveTime;
        return true;
    }

    public void RemoveEffect() => ownEffect.End();

    /// <summary>Shows an object on the fighter until the skill ends or shows another one.</summary>
    protected void ShowEffect([IdOf("Fx_fx")] int fx, Action<SceneObject>? onShown = null)
    {
        RemoveEffect();
        m_Entity.PlayEffect(fx, onLoaded: shownEffect =>
        {
            if (!IsInit || m_Entity.GetIsDead())
            {
                GameLogic.EffectCache(shownEffect);
                return;
            }

            effect = shownEffect;
            if (shownEffect is not null)
                onShown?.Invoke(shownEffect);
        });
    }

    /// <summary>Shows an object on the fighter until the skill ends, even if the fighter dies before.</summary>
    protected void ShowLastingEffect([IdOf("Fx_fx")] int fx) =>
        m_Entity.PlayEffect(fx, useMap: false, onLoaded: shownEffect => effect = shownEffect);

    /// <summary>Makes a switch that shows an object on the fighter while it is on, so that one sees when the skill works.</summary>
    protected Action<bool> Showing([IdOf("Fx_fx")] int fx, Action<bool> setOn)
    {
        var setShown = Switch(sign =>
        {
            if (sign > 0)
                ShowEffect(fx);
            else
                RemoveEffect();
        });
        return isOn =>
        {
            setOn(isOn);
            setShown(isOn);
        };
    }

    protected virtual void OnInitData()
    {
    }

    /// <param name="args">Arguments from the giver of the skill.</param>
    protected virtual void OnInstall(object[] args) => OnInstall();

    protected virtual void OnInstall()
    {
    }

    /// <summary>Called at the end. It is only needed for what <see cref="Reversible"/> cannot undo.</summary>
    protected virtual void OnUninstall()
    {
    }
}
