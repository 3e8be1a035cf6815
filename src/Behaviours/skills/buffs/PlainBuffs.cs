using Game.Services;

namespace Game.Battle;

// Buffs that do what their rows say, and a little more.
public class BuffAlone1008() : SoundBuff(sound: 5000011);
public sealed class BuffAlone1009() : AuraBuff(buff: 1010);
public sealed class BuffAlone1011() : AuraBuff(buff: 1012);
public sealed class BuffAlone1013() : AuraBuff(buff: 1014);
public sealed class BuffAlone1017 : BuffAlone1008;
public sealed class BuffAlone1054 : BuffAloneBase;
public sealed class BuffAlone1057 : BuffAloneBase;
public sealed class BuffAlone2007 : BuffAloneBase;
public sealed class BuffAlone1088() : DoubleBlowBuff(buff: 1090);
public sealed class BuffAlone1089() : DoubleBlowBuff(buff: 1091);
public sealed class BuffAlone1000507 : PassiveBuff;
public sealed class BuffAlone10010150 : PassiveBuff;

// Lines of life, each as long and as strong as its row says
public sealed class BuffAlone10601 : BuffAlone1016;
public sealed class BuffAlone10602 : BuffAlone1016;
public sealed class BuffAlone10603 : BuffAlone1016;
public sealed class BuffAlone10604 : BuffAlone1016;
public sealed class BuffAlone10605 : BuffAlone1016;
public sealed class BuffAlone10606 : BuffAlone1016;
public sealed class BuffAlone10607 : BuffAlone1016;
public sealed class BuffAlone10608 : BuffAlone1016;
public sealed class BuffAlone10609 : BuffAlone1016;
public sealed class BuffAlone10610 : BuffAlone1016;

/// <summary>A buff whose steps do nothing. It only changes attributes, or others ask whether the fighter has it.</summary>
public abstract class PassiveBuff : BuffAloneBase
{
    protected override void ExcuteBuff(BuffData data)
    {
    }
}

/// <summary>The first half of a double blow. It gives the fighter the buff of the second half.</summary>
public abstract class DoubleBlowBuff([IdOf("Buff_alone")] int buff) : BuffAloneBase
{
    protected override void OnStart() => GameLogic.SendBuff(m_Entity, m_Target, buff, mSkillLevel, mSkillType, GetArgs(1));
}

/// <summary>Makes a sound when it begins.</summary>
public abstract class SoundBuff([IdOf("Sound_sound")] int sound) : BuffAloneBase
{
    protected override void OnStart() => SoundManager.Instance?.PlayAtPos(sound, m_Entity.position);
}

/// <summary>Gives another buff to all enemies in the "range" of its step.</summary>
public abstract class AuraBuff([IdOf("Buff_alone")] int buff) : BuffAloneBase
{
    protected override void ExcuteBuff(BuffData data)
    {
        foreach (var foe in GameLogic.Release.Entity.GetRoundSelfEntities(m_Entity, data.GetInputParamFloat("range", 0), sameTeam: false))
            GameLogic.SendBuff(foe, m_Entity, buff);
    }
}

/// <summary>Makes a sound each time it is given.</summary>
public sealed class BuffAlone1002 : BuffAloneBase
{
    private const int GivenSound = 5000012;

    protected override void OnResetBuffTime(bool force) => SoundManager.Instance?.PlayAtPos(GivenSound, m_Entity.position);
}

/// <summary>Hits as hard as its sender says.</summary>
public sealed class BuffAlone1006 : BuffAloneBase
{
    protected override float OnValue(float value) => GetArgs(0, 1) * value;
}

/// <summary>Shoots at the nearest enemy in the "range" of its step.</summary>
public sealed class BuffAlone1015 : BuffAloneBase
{
    private const int Weapon = 3002;

    protected override void ExcuteBuff(BuffData data)
    {
        if (GameLogic.FindTarget(m_Entity, data.GetInputParamFloat("range", 0), sameTeam: false) is not { } target)
            return;
        var heading = Qel.Util.Utils.getAngle(target.position - m_Entity.position);
        GameLogic.Release.Bullet.CreateBullet(m_Entity, Weapon,
            m_Entity.position + System.Numerics.Vector3.UnitY, heading, bullet => bullet.SetTarget(target));
    }
}
