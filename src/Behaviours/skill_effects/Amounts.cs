namespace Game.Battle;

/// <summary>Adds a number of the skill to one of the fighter's, and takes the same number back.</summary>
/// <param name="number">The skill's name for it.</param>
public abstract class AmountEffect(string number, Action<EntityData, float> change, float otherwise = 0) : SkillAloneBase
{
    protected override void OnInstall()
    {
        var amount = GetFloat(number, otherwise);
        Hold(sign => change(Data, sign * amount));
    }
}

/// <summary>The same with the first number that the item has rolled.</summary>
/// <param name="seconds">The skill's name for a time that counts without such an item; else it is a part in per cent.</param>
public abstract class RolledAmount(Action<EntityData, float> change, string seconds = "", float otherwise = 0) : SkillAloneBase
{
    protected override void OnInstall()
    {
        var amount = seconds == "" ? Rolled().first / 100 : Rolled(GetFloat(seconds, otherwise)).first;
        Hold(sign => change(Data, sign * amount));
    }
}

public sealed class SkillAlone1000204() : AmountEffect("size", static (data, n) => data.Modify_BigThunder(n));
public sealed class SkillAlone1000206() : AmountEffect("ratio", static (data, n) => data.Modify_DoubleThunder(n));
public sealed class SkillAlone1000604() : AmountEffect("size", static (data, n) => data.Modify_BigSawtooth(n));
public sealed class SkillAlone1000605() : AmountEffect("time", static (data, n) => data.Modify_MoreSawtooth(n));
public sealed class SkillAlone1003011() : AmountEffect("shielddmgratio", static (data, n) => data.Modify_AllDmgShieldValueIncRatio(n));
public sealed class SkillAlone1003013() : AmountEffect("initdmgratio", static (data, n) => data.Modify_InitDamageValueIncRatio(n));
public sealed class SkillAlone1005400() : AmountEffect("count", static (data, n) => data.Modify_ThreeThunder((int)n), 3);
public sealed class SkillAlone1005600() : RolledAmount(static (data, n) => data.ExtraTrapHitted += n);
public sealed class SkillAlone1005700() : RolledAmount(static (data, n) => data.ExtraMoveSpeed += n);
public sealed class SkillAlone1005800() : RolledAmount(static (data, n) => data.ExtraFireTime += n, "time", 5);
public sealed class SkillAlone1005900() : RolledAmount(static (data, n) => data.Modify_WaterDrop(n));
public sealed class SkillAlone1006000() : RolledAmount(static (data, n) => data.ExtraUpdateTime += n, "updatetime", 10);
public sealed class SkillAlone1000611() : CounterEffect(static (data, sign) => data.Modify_MoreGodSpear(sign));
public sealed class SkillAlone1007() : CounterEffect(static (data, sign) => data.Modify_FlyStone(sign));
public sealed class SkillAlone1008() : CounterEffect(static (data, sign) => data.Modify_FlyWater(sign));

/// <summary>Saw blades cut harder: they look for its "hitratio".</summary>
public sealed class SkillAlone1000609 : SkillAloneBase
{
    public float Ratio => GetHiratio(1);
}
