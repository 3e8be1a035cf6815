// SOON: types that are being written. Whoever lands one takes it out of here.
using System.Numerics;
using Engine;

namespace Game.Battle;

public class HpSlider : Component;

public class WeaponBase;

public class BulletBase : Component;

public class SkillBase;

public class SkillAloneBase;

public class SkillAloneAttrGoodBase : Component
{
    protected virtual void OnInit()
    {
    }

    protected virtual void OnArgs()
    {
    }

    protected virtual void TriggerEnter(EntityBase entity)
    {
    }

    protected virtual void TriggerExit(EntityBase entity)
    {
    }

    protected virtual void OnAutoDestroy()
    {
    }
}

public class AIBase;

public class PauseObject : Component
{
    public virtual void UpdateProcess(float m_fInterpolation)
    {
    }
}

public class DropBase;

public enum EElementType
{
    eNone = 0,
    eThunder = 1,
    eFire = 2,
    eIce = 3,
    ePoison = 4,
    eCurse = 5,
    eThunderFire = 6,
    eHot = 7,
    eBleed = 8,
}

public class ActionBasic;

public struct HitStruct;

public enum HitType
{
    Normal = 0,
}

public sealed class HitBulletStruct;

public struct JoyData;

public static class BattleStruct
{
    public struct DeBuffStruct
    {
        public int mSkillLevel, mSkillType;
    }
}

public enum TurnTableType
{
    eInvalid = 0,
}

public abstract class GameModeBase
{
    public virtual string[] GetMonsterTmxAttributes() => [];
}

public sealed class GameModeLevel : GameModeBase;

public sealed class GameModeGold1 : GameModeBase;

public abstract class ChallengeModeBase
{
    public bool RecoverHP = true, DropExp = true, AttackEnable = true, BombermanEnable;
    public float BombermanTime = 0.5f;

    public void Start()
    {
    }

    public void DeInit()
    {
    }

    public void SetUIParent(SceneObject parent)
    {
    }

    public void SendEvent(string name, object? body)
    {
    }

    public object? GetEvent(string name) => null;

    public void MonsterDead()
    {
    }

    public void GetRewards()
    {
    }

    public string GetSuccessString() => "";

    public List<string> GetConditions() => [];

    public bool GetMonsterHide() => false;

    public float GetMonsterHideRange() => float.MaxValue;
}

public sealed partial class BattleModuleData
{
    public int ActiveID { get; set; }

    public Stage_Level_activity? ActiveData => null;

    public void Challenge_Init(int id)
    {
    }
}

public sealed partial class ReleaseManager
{
    public MapCreator MapCreatorCtrl { get; } = new();
}

public static partial class GameLogic
{
    public static EntityHero? Self => null;
}
