using System.Numerics;
using Game.Services;

namespace Game.Battle;

public abstract partial class EntityBase
{
    private int mBabyGroundIndex;

    public virtual string ModelPath => "Game/Player/player";

    public void GetEffect([IdOf("Fx_fx")] int fxId, Action<SceneObject?>? onLoaded = null) => PlayEffect(fxId, onLoaded: onLoaded);

    public float HPOffsetY { get; set; } = 100;

    public string GetBodyString(int value) => "Game/Models/" + value;

    public bool GetTrigger() => mHitCtrl?.GetTrigger() == true;

    public float HittedX { get; private set; }

    public float HittedY { get; private set; }

    public void StartHittedBack(float backRatio) => KnockBack?.Start(this, backRatio);

    public Vector3 GetHittedDirection() => HittedDirection;

    /// <summary>Where hits land.</summary>
    public virtual Transform? GetHittedMask()
    {
        SdkManager.CrashReport(nameof(EntityBase), $"EntityBase {Type} don't achieve GetHittedTransform");
        return null;
    }

    public long GetBabyArgs(int index)
    {
        if ((uint)index < (uint)babyArgs.Count)
            return babyArgs[index];
        SdkManager.CrashReport("EntityBase_Baby", $"GetBabyArgs[{index}] is out of range.");
        return 0;
    }

    /// <summary>The number of the next place around it.</summary>
    public int GetBabyGroundIndex() => mBabyGroundIndex++;

    /// <summary>How the next weapon in its hand looks.</summary>
    public void ChangeWeaponMat(string path) => weaponMaterialPath = path;

    // Which room a fighter came to be in is of no matter to it.
    public void SetEntityDivide(RoomGenerateBase.RoomType type)
    {
    }

    public void SetRoomType(RoomGenerateBase.RoomType type)
    {
    }

    public void ClearForceMoveDirection() => m_MoveCtrl?.ClearForceMoveDirection();

    public void AddNewRotateCommon(SceneObject o) =>
        GetOrAddRing(ref rotateCommon, "mRotateCommon", degreesPerFrame: 3).AddNewRotateAttribute(o.Transform);

    public void RemoveRotateCommon(SceneObject o) => rotateCommon?.Remove(o.Transform);

    public void AddNewMotionlessObj(SceneObject o) =>
        GetOrAddRing(ref motionlessObjs, "mMotionlessObjs", degreesPerFrame: 0).AddNewRotateAttribute(o.Transform);

    public int GetSkillType(int skill_id, int define_type) => GetSkill(skill_id)?.mSkillType ?? define_type;

    public Dictionary<int, bool> GetSkillDict() => skillIDs.Distinct().ToDictionary(id => id, _ => true);

    /// <summary>For those who try skills out.</summary>
    public void AddSkillTest([IdOf("Skill_skill")] int skillId, int skill_level)
    {
        AddSkillOverLying(skillId, skill_level);
        skillIDs.Add(skillId);
    }

    public bool GetImmuneFreeze() => GetState("icebuff");

    public bool GetImmuneFear() => GetState("fearbuff");

    public bool GetImmunePetrochemical() => GetState("petrifactionbuff");

    public bool GetImmuneDizzy() => GetState("dizzybuff");

    public bool GetImmuneKnockback() => GetState("knockback");

    public bool ImmuneAllControls() =>
        GetImmuneFreeze() && GetImmuneFear() && GetImmunePetrochemical()
            && GetImmuneDizzy() && GetImmuneTransformation() && GetImmuneKnockback();

    public void ShowTips(string tip) => m_HPSlider?.ShowTips(tip);

    public void ClearNotShowHPMaxChangeTipCount() => m_HPSlider?.ClearNotShowHPMaxChangeTipCount();

    /// <summary>A bar beside its health that fills or drains in that many seconds.</summary>
    public void SetHpSliderProcess(float cur, float max, bool isAdd) => m_HPSlider?.SetProcess(cur, max, isAdd);
}
