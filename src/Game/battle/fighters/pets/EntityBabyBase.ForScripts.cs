using System.Numerics;
using Game.Save;
using Qel.Util;

namespace Game.Battle;

public partial class EntityBabyBase
{
    public virtual void OnGotoNextRoom(int room)
    {
    }

    public void UpdateSkillIds()
    {
    }

    /// <summary>Places a pet that is shown by itself.</summary>
    public void InitTransform(int BabyID)
    {
        Transform.LocalPosition = LocalSave.BabyPositions.GetValueOrDefault(BabyID);
        Transform.LocalScale = Vector3.One;
        Transform.LocalRotation = Quaternion.Identity;
        if (m_AttackCtrl is null)
            Debug.LogWarningFormat("m_AttackCtrl is null BabyID:{0}", BabyID);
        else
            m_AttackCtrl.SetRotate(LocalSave.BabyRotation.GetValueOrDefault(BabyID).Y);
    }

    /// <summary>Gives it what all deployed pets bring by their levels.</summary>
    public void BabySoltWear(bool IsOther)
    {
        foreach (var id in Save.RunData.BabyCombatList.AsSpan())
            if (Pets.GetBeanById(id) is { } row && Save.GetBabyInfo(row.BabyID, IsOther, isCombat: true) is { BabyID: not -1 } pet)
                foreach (var text in row.GetAttributesByLevel(pet.Level) ?? [])
                    ApplyText(text);
    }

    public void UpdateBabyWakeLevelAttribute()
    {
        if (m_babyinfo is not { BabyID: not -1, WakeLevel: > 0 } pet || Pets.GetBeanById(pet.BabyID) is not { WakeID: not -1 } row)
            return;
        if (LocalModelManager.Instance.Character_BabyWake.GetBeanById(row.WakeID)?.WakeLevelAttrSet is [{ StrValue: { } text }, ..]
            && Goods_goods.GetGoodData(Utils.RemoveStringBracket(text)) is { } data)
            m_EntityData.ExcuteAttributes(data.goodType, (long)(data.value * pet.WakeLevel));
    }
}
