// SOON: types that are being written. Whoever lands one takes it out of here.
using System.Numerics;
using Engine;

namespace Game.Battle;

public sealed class EntityData
{
    public long CurrentHP { get; set; }
    public EntityAttributeBase attribute { get; private set; } = null!;
    public bool GetIsDisorder() => false;
    public T? GetArgs<T>(string className, string key) => default;
}

public enum EBattleAction
{
    EBattle_Action_Hitted_Once = 0,
}

public abstract class EntityCtrlBase;

public sealed class EntityHitCtrl;

public class AnimatorBase;

public abstract class AnimationCtrlBase;

public class BodyMask : Component;

public class HitEdit : Component;

public class HpSlider : Component;

public class AvatarShadow;

public class EntityHero : EntityBase;

public class EntityMonsterBase : EntityBase;

public abstract class PauseObject : Component;

public class EntityBabyBase : EntityBase;

public class EntityPartBodyBase : EntityBase;

public class WeaponBase;

public class BulletBase : Component;

public class SkillBase;

public class SkillAloneBase;

public class SkillAloneAttrGoodBase : Component;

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
