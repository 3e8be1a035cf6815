namespace Game.Battle;

// Buffs that keep the fighter in a state while they last

/// <summary>Protects the fighter from a hit.</summary>
public sealed class BuffAlone1058 : BuffAloneBase
{
    protected override void OnStart() => Hold(sign => Data.Modify_Protect(sign));
}

/// <summary>Protects from a hit, and shows a bubble around the fighter.</summary>
public sealed class BuffAlone1053 : BuffAloneBase
{
    private const int BubbleEffect = 3500039, BurstEffect = 3500041;

    protected override void OnStart()
    {
        if (m_Entity.IsTombstone)
            return;
        if (Data.GetProtectCount() < 1)
            m_Entity.PlayEffect(BubbleEffect);
        Hold(sign => Data.Modify_Protect(sign));
        AtEnd(() => GameLogic.PlayEffect(BurstEffect, m_Entity.position));
    }
}

public sealed class BuffAlone1063 : BuffAlone1065;

/// <summary>Makes the fighter look frozen until its last buff of this kind is over. A new body looks frozen, too.</summary>
public class BuffAlone1065 : BuffAloneBase
{
    public override void OnBodyChange() => Show();

    protected override void OnStart()
    {
        Hold(Data.AddIceCount, Data.ReduceIceCount);
        Show();
    }

    protected override void OnRemove() => Show();

    private void Show() => m_Entity.m_Body?.SetIceMaterial(Data.GetIceCount() > 0);
}

/// <summary>Makes the fighter look frozen for as long as the buff's step says.</summary>
public class BuffAlone5001 : BuffAlone1065
{
    protected override void OnInitData()
    {
        foreach (var text in buff_data.GetEffectListByLevel(mSkillLevel) ?? [])
            if (Buff_alone.GetArgsEvery(text).GetFloat("time", 0) is > 0 and var time)
                BuffTotalTime = time;
    }
}

/// <summary>Makes the fighter look frozen for as many seconds as the sender says.</summary>
public sealed class BuffAlone5009 : BuffAlone5001
{
    protected override void OnInitData()
    {
        const int MsPerSecond = 1000;
        if (GetArgs(1) > 0)
            BuffTotalTime = GetArgs(1) * MsPerSecond;
    }
}

/// <summary>Charmed or sleepwalking: the fighter fights its own side, until the last buff that makes it do so has ended.</summary>
public sealed class BuffAlone5000 : BuffAloneBase
{
    protected override void OnStart() => Hold(sign => Data.Modify_DisorderCount(sign));
}

/// <summary>Fear: the fighter runs about, and changes its direction at a steady pace.</summary>
public sealed class BuffAlone1071 : BuffAloneBase
{
    private const string AngleKey = "angle";

    private float turnPauseSeconds = 0.5f;

    protected override void OnInitData()
    {
        if (buff_data.GetEffectListByLevel(mSkillLevel) is [.., var last])
            turnPauseSeconds = Buff_alone.GetArgsEvery(last).GetFloat("time", 0);
        if (GetArgs(1) > 0)
            BuffTotalTime = GetArgs(1);
    }

    protected override void OnStart()
    {
        AtEnd(() =>
        {
            // Another fear may still drive the fighter.
            if (!Data.GetIsFear())
                GameLogic.SetEntityDataArgs(m_Entity, ClassName, AngleKey, 0f, replace: true);
        });
        AtEnd(() => m_Entity.m_MoveCtrl?.AIMoveEnd());
        Hold(sign => Data.Modify_FearCount(sign));
        // The scripts of monsters ask how long they run.
        Publish("bufftime", BuffTotalTime, fighter: m_Entity, replace: true);
        ChangeAngle();
        Every(Math.Max(0.1f, turnPauseSeconds), ChangeAngle);
    }

    private void ChangeAngle() =>
        GameLogic.SetEntityDataArgs(m_Entity, ClassName, AngleKey, (float)GameRandom.Range(0, 360), replace: true);
}
