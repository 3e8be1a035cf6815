using Game.Save;
using Game.Services;
using Qel.Util;

namespace Game.Battle;

/// <summary>A monster: its AI moves it, it hurts whom it touches, and at death it leaves its share of what the stage gives.</summary>
public partial class EntityMonsterBase : EntityCallBase
{
    private const float SecondsWithoutBar = 0.3f;

    private readonly Touch touch;

    public EntityMonsterBase() => (touch, KnockBack) = (new(this), new());

    /// <summary>What it leaves behind; null when its table has no such row.</summary>
    public Soldier_soldier? m_SoldierData { get; private set; }

    public DropBase? mDrop { get; private set; }

    public override string ModelPath => "Game/Soldier/Soldier";

    protected static LocalSave Save => LocalSave.Instance;

    protected static BattleModuleData Run => GameLogic.Hold.BattleData;

    /// <summary>A summoned one shows its bar a moment later.</summary>
    public void StartCall()
    {
        ShowHP(false);
        After(SecondsWithoutBar, () => ShowHP(true));
    }

    /// <summary>Its pieces count as one monster.</summary>
    public void InitDivideID() => DivideID = ObjID.ToString();

    public override void OnInitBefore()
    {
        base.OnInitBefore();
        HPSliderName = IsElite ? "HPSlider_Elite" : IsOnLineEntity ? "3DHPSlider_Monster" : "HPSlider_Monster";
    }

    public override void InitCharacter()
    {
        base.InitCharacter();
        m_EntityData.Modify_Invincible(true);
    }

    public override void OnInit()
    {
        base.OnInit();
        m_SoldierData = LocalModelManager.Instance.Soldier_soldier.GetBeanById(ClassID);
        if (m_SoldierData is null)
            SdkManager.CrashReport("EntityMonsterBase", $"Soldier_soldier dont have {ClassID} monster");
        InitControls();
        GameLogic.Release.Entity.Add(this);
        m_AttackCtrl!.SetRotate(m_HatredTarget is { } target ? Utils.getAngle(target.position - position) : 180);
        SetCollider(false);
        ApplyBonuses();
        AfterSoldierUpSolder?.Invoke();
        var stands = IsBoos || GetCurCharID() is >= 4006 and <= 4062;
        m_EntityData.SetArgs("knockback", "knockback", stands ? 1 : 0, over: true);
        m_EntityData.Modify_Invincible(false);
    }

    public override void StartInit()
    {
        base.StartInit();
        SetCollider(true);
        if (TowerDoorIdx != -1 && GameLogic.Release.MapCreatorCtrl?.IsTargetRoom() == true)
        {
            TowerFlying = GetFlying();
            SetTrigger(true);
        }

        mDrop = DropBase.Of(Run.GetMode());
        if (m_SoldierData is { } soldier)
            mDrop.Init(soldier, m_EntityData.MaxHP);
    }

    public override void OnDeInitLogic()
    {
        touch.End();
        base.OnDeInitLogic();
    }

    public override void UpdateProcess(float delta)
    {
        base.UpdateProcess(delta);
        if (GetIsDead())
            return;
        m_AttackCtrl?.UpdateProgress();
        touch.Update(force: false);
    }

    public override void UpdateFixed(float delta)
    {
        UpdateHittedBack();
        base.UpdateFixed(delta);
    }

    public override long GetBossHP() => m_EntityData.MaxHP;
}
