namespace Game.Battle;

/// <summary>Adds a number of the skill to one of the fighter's, as long as the fighter has the skill.</summary>
/// <param name="numberKey">The name of the number in the skill's row.</param>
/// <param name="defaultAmount">The amount when the row does not have it.</param>
public abstract class AmountEffect(string numberKey, Action<EntityData, float> change, float defaultAmount = 0) : SkillAloneBase
{
    protected override void OnInstall()
    {
        var amount = GetFloat(numberKey, defaultAmount);
        Hold(sign => change(Data, sign * amount));
    }
}

/// <summary>Adds the first number that the item has rolled to one of the fighter's.</summary>
/// <param name="secondsKey">
/// The name of the skill's number that counts without such an item, in seconds. If empty, the rolled number is a percentage.
/// </param>
public abstract class RolledAmount(Action<EntityData, float> change, string secondsKey = "", float defaultAmount = 0) : SkillAloneBase
{
    protected override void OnInstall()
    {
        var amount = secondsKey == "" ? RolledNumbers().first / 100 : RolledNumbers(GetFloat(secondsKey, defaultAmount)).first;
        Hold(sign => change(Data, sign * amount));
    }
}

public sealed class SkillAlone1000204() : AmountEffect("size", static (data, size) => data.Modify_BigThunder(size));
public sealed class SkillAlone1000206() : AmountEffect("ratio", static (data, ratio) => data.Modify_DoubleThunder(ratio));
public sealed class SkillAlone1000604() : AmountEffect("size", static (data, size) => data.Modify_BigSawtooth(size));
public sealed class SkillAlone1000605() : AmountEffect("time", static (data, time) => data.Modify_MoreSawtooth(time));
public sealed class SkillAlone1003011()
    : AmountEffect("shielddmgratio", static (data, ratio) => data.Modify_AllDmgShieldValueIncRatio(ratio));
public sealed class SkillAlone1003013() : AmountEffect("initdmgratio", static (data, ratio) => data.Modify_InitDamageValueIncRatio(ratio));
public sealed class SkillAlone1005400() : AmountEffect("count", static (data, count) => data.Modify_ThreeThunder((int)count), 3);
public sealed class SkillAlone1005600() : RolledAmount(static (data, ratio) => data.ExtraTrapHitted += ratio);
public sealed class SkillAlone1005700() : RolledAmount(static (data, ratio) => data.ExtraMoveSpeed += ratio);
public sealed class SkillAlone1005800() : RolledAmount(static (data, time) => data.ExtraFireTime += time, "time", defaultAmount: 5);
public sealed class SkillAlone1005900() : RolledAmount(static (data, ratio) => data.Modify_WaterDrop(ratio));
public sealed class SkillAlone1006000()
    : RolledAmount(static (data, time) => data.ExtraUpdateTime += time, "updatetime", defaultAmount: 10);
public sealed class SkillAlone1000611() : CounterEffect(static (data, sign) => data.Modify_MoreGodSpear(sign));
public sealed class SkillAlone1007() : CounterEffect(static (data, sign) => data.Modify_FlyStone(sign));
public sealed class SkillAlone1008() : CounterEffect(static (data, sign) => data.Modify_FlyWater(sign));

/// <summary>Saw blades hit harder: they read the "hitratio" of this skill.</summary>
public sealed class SkillAlone1000609 : SkillAloneBase
{
    public float HitRatio => GetHiratio(1);
}
