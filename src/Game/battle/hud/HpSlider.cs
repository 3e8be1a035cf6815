using Engine.Ui;
using Game.Services;
using Qel.Util;

namespace Game.Battle;

/// <summary>
/// The bar over a fighter: its health, what has just gone of it, shields on top, and the states that lie on it. The hero's grows with
/// its health.
/// </summary>
public sealed partial class HpSlider : Component, IUpdate, ILateUpdate
{
    private const float Frame = 3;

    /// <summary>What was lost shrinks by such a part of the gap in each frame, and at least by so much of the bar.</summary>
    private const float ReduceStep = 1 / 70f, LeastReduceStep = 0.008f;

    [View] private SceneObject HPSlider = null!;
    [View] private RectTransform HP_BG = null!, HP_FG_Reduce = null!, HP_FG = null!, HP_FG_Blue = null!;
    [View(Optional = true)] private RectTransform? HP_FG_Gold = null, HP_FG_Gold0 = null, HP_FG_Shield = null;
    [View(Optional = true)] private RectTransform? Line = null, Line2 = null;
    [View(Optional = true)] private Label? Text_HP = null, Text_Tips = null;
    [View(Optional = true)] private SceneObject? ExceptionIcon = null;
    [View(Optional = true)] private Image? SkillIcon = null, SkillIcon2 = null;
    [View(Optional = true)] private BuffIconCtrl? buffIconCtrl = null;

    private EntityBase? entity;
    private bool endsWithFighter = true;
    private float fill = 1, reduce = 1;
    private bool isShrinking;

    /// <summary>Whether it belongs to a fighter.</summary>
    public bool InitComplete { get; private set; }

    private EntityData Data => entity!.m_EntityData;

    /// <summary>The hero, its pets and summoned bodies show more.</summary>
    private bool IsSelf => entity!.IsSelf;

    public void Init(EntityBase entity)
    {
        this.entity = entity;
        fullLengthHP = Data.MaxHP * MostGrowth;
        InitComplete = true;
        if (IsSelf)
        {
            entity.OnMaxHpUpdate += OnMaxHPUpdate;
            entity.OnShieldAbsorptionValueUpdate += OnShieldAbsorptionValueUpdate;
            OnMaxHPUpdateInternal();
        }

        UpdateHP();
        LateUpdate();
    }

    public void DeInit()
    {
        if (entity is not null)
        {
            entity.OnMaxHpUpdate -= OnMaxHPUpdate;
            entity.OnShieldAbsorptionValueUpdate -= OnShieldAbsorptionValueUpdate;
        }

        InitComplete = false;
        entity = null;
        endsWithFighter = true;
        untoldChanges = 0;
        SceneObject.Destroy();
    }

    public void UpdateHP()
    {
        if (entity is null)
            return;
        var part = Data.GetHPPercent();
        isShrinking |= fill > part;
        fill = part;
        Fill(HP_FG, fill);
        if (Text_HP is { SceneObject.ActiveSelf: true })
            Text_HP.SetText(HitTexts.Number(Data.CurrentHP));
        UpdateShields();
    }

    /// <summary>Bars do not show the magazine.</summary>
    public void UpdateBulletNum()
    {
    }

    public void ShowHP(bool show)
    {
        HPSlider.SetActive(show);
        Text_HP?.SceneObject.SetActive(show);
        // Nothing was written on it meanwhile.
        if (show)
            UpdateHP();
    }

    /// <summary>Ends the bar by itself when its fighter is gone.</summary>
    public void SetAutoRecyle(bool auto) => endsWithFighter = auto;

    /// <summary>Shows the skill of an elite monster.</summary>
    public void UpdateSkillIcon(int id, int idx)
    {
        if (entity is not { IsElite: true })
            return;
        var icon = idx switch { 0 => SkillIcon, 1 => SkillIcon2, _ => null };
        if (icon is not null)
        {
            SpriteManager.GetSkillIcon(id, icon);
            icon.SceneObject.SetActive(true);
        }

        if (entity.IsShield)
            UpdateShields();
    }

    public void AddUIBuffEffect(string attribute) => buffIconCtrl?.AddUIBuffEffect(attribute);

    public void RemoveUIBuffEffect(string attribute) => buffIconCtrl?.RemoveUIBuffEffect(attribute);

    public int GetBuffCount(string attribute) => buffIconCtrl?.GetBuffCount(attribute) ?? 0;

    /// <summary>Marks whom the hero hurts more, because several abnormal states lie on it.</summary>
    public void UpdateException()
    {
        if (ExceptionIcon is not null && GameLogic.SelfAttribute.ExceptionDmgPercent.Value > 0)
            ExceptionIcon.SetActive(entity?.m_EntityData?.attribute.ExceptionNum() > 1);
    }

    public void Update()
    {
        if (!InitComplete)
            return;
        if (endsWithFighter && (!entity.Exists() || entity.GetIsDead()))
        {
            DeInit();
            return;
        }

        if (isShrinking)
            Reduce();
        UpdateProcess();
    }

    public void LateUpdate()
    {
        if (!InitComplete || !entity.Exists() || entity.GetIsDead())
            return;
        var point = Utils.WorldToUIPoint(entity.m_Body?.HPMask?.Position ?? entity.position);
        ((RectTransform)Transform).AnchoredPosition = new(point.X, point.Y);
    }

    protected override void Awake()
    {
        SkillIcon?.SceneObject.SetActive(false);
        SkillIcon2?.SceneObject.SetActive(false);
        ExceptionIcon?.SetActive(false);
        Text_Tips?.SceneObject.SetActive(false);
        ShowHPLine(false, 0);
        ShowHPLine2(false, 0);
        SetProcess(0, 0, false);
        UpdateProcess();
    }

    /// <summary>Fills a part of the bar; its ends stay round.</summary>
    private void Fill(RectTransform? bar, float part)
    {
        if (bar is null)
            return;
        bar.SceneObject.SetActive(part > 0);
        bar.SizeDelta = bar.SizeDelta with { X = (HP_BG.Size.X - 2 * Frame) * part };
    }

    private void Reduce()
    {
        var step = Math.Max((reduce - fill) * ReduceStep, LeastReduceStep);
        isShrinking = fill <= reduce - step;
        reduce = isShrinking ? reduce - step : fill;
        Fill(HP_FG_Reduce, reduce);
    }

    private void UpdateShields()
    {
        Fill(HP_FG_Blue, OfMax(Data.Shield_CurrentHitValue + (IsSelf ? Data.Absorb_CurrentHitValue : 0)));
        if (!IsSelf)
            return;
        Fill(HP_FG_Gold, OfMax(Data.SuitAbsorb_CurrentHitValue));
        FillShield(HP_FG_Shield, DAMAGE_ABSORPTION_SHELID_TYPE.DAMAGE_ABSORPTION_SHELID_1);
        FillShield(HP_FG_Gold0, DAMAGE_ABSORPTION_SHELID_TYPE.DAMAGE_ABSORPTION_SHELID_4);
    }

    private void FillShield(RectTransform? bar, DAMAGE_ABSORPTION_SHELID_TYPE shield) =>
        Fill(bar, Math.Clamp(OfMax(Data.GetDamageAbsorptionShieldValue((int)shield)), 0, 1));

    private float OfMax(long value) => Data.MaxHP < 1 ? 0 : (float)value / Data.MaxHP;
}
