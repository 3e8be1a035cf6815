// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using Game.App;
using Qel.Util;

namespace Game.Battle;
/// <summary>Changes by name: the one way in which skills, buffs, goods and rooms change a fighter.</summary>
public sealed partial class EntityData
{
    /// <summary>Applies a change by name; one in per cent is in ten-thousandths.</summary>
    public void ExcuteAttributes(string name, long value) => throw new System.NotImplementedException();
    public void ExcuteAttributes(Goods_goods.GoodData data) => throw new System.NotImplementedException();
    /// <summary>Applies an attribute text such as "Attack% + 20".</summary>
    public void ExcuteAttributes(string str) => throw new System.NotImplementedException();
    /// <summary>Every pet gets it, now and later.</summary>
    public void ExcuteBabyAttributes(string name, long value) => throw new System.NotImplementedException();
    public void Modify_AllSpeed(long value) => throw new System.NotImplementedException();
    public void Modify_BulletSpeed(long value) => throw new System.NotImplementedException();
    public void UpdateBodyScale() => throw new System.NotImplementedException();
    public void UpdateAttackAnimatorSpeed() => throw new System.NotImplementedException();
}
