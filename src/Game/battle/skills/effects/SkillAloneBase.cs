using Game.Services;

namespace Game.Battle;

/// <summary>
/// What the classes of effects have at hand: the numbers of their skill at its level, luck, and the values that they share with
/// others. The class of effect 1009 is <c>SkillAlone1009</c>.
/// </summary>
[Family]
public abstract partial class SkillAloneBase : AttributeCtrlBase
{
    protected int GetInt(string key, int defineVal = 0) => m_SkillData.GetInputParamInt(mSkillLevel, key, defineVal);

    protected float GetFloat(string key, float defineVal = 0) => m_SkillData.GetInputParamFloat(mSkillLevel, key, defineVal);

    protected string GetStr(string key, string defineVal = "") => m_SkillData.GetInputParamStr(mSkillLevel, key, defineVal) ?? "";

    protected int GetBuffID([IdOf("Buff_alone")] int defineVal = 0) => GetInt("buffid", defineVal);

    /// <summary>
    /// The skill's buff on its fighter: the answer switches it on and off. Others may give the same one: what they gave goes on for its
    /// time.
    /// </summary>
    protected Action<bool> KeepsBuff()
    {
        var buff = GetBuffID();
        AtEnd(() => m_Entity.KeepBuff(this, buff, mSkillLevel, false));
        return on => m_Entity.KeepBuff(this, buff, mSkillLevel, on);
    }

    protected virtual float GetHiratio(float defineVal = 0) => GetFloat("hitratio", defineVal);

    protected float GetRange(float defineVal = 0) => GetFloat("range", defineVal);

    protected virtual int GetCount(int defineVal = 0) => GetInt("count", defineVal);

    /// <summary>The place of the equipment that has the skill, -1 for none.</summary>
    protected int GetSlotIndex() => GetInt("slotindex", -1);

    /// <summary>Older skills write their numbers one after the other, without names; a missing one is the default.</summary>
    protected float Number(int index, float defineVal = 0) =>
        m_SkillData.Args is { } args && index < args.Length && ValueHelper.ConvertFloat(args[index], out var value) ? value : defineVal;

    /// <summary>The first of those numbers where it is a whole one, however large.</summary>
    protected long Amount => m_SkillData.Args is [var text, ..] && long.TryParse(text, out var amount) ? amount : 0;

    /// <summary>Whether an older skill has its two arguments, the first of them a number; tells what is wrong if not.</summary>
    /// <param name="numbers">The second must be one, too.</param>
    protected bool HasTwoArgs(bool numbers = false)
    {
        var fault = FaultOf(m_SkillData.Args ?? [], numbers);
        if (fault is not null)
            SdkManager.CrashReport(ClassName, $"SkillID:{m_SkillData.SkillID} {fault}");
        return fault is null;
    }

    private static string? FaultOf(string[] args, bool numbers)
    {
        if (args.Length != 2)
            return $"args.length:{args.Length} != 2";
        if (!ValueHelper.ConvertFloat(args[0], out _))
            return "args[0] is not a float type.";
        if (numbers && !ValueHelper.ConvertFloat(args[1], out _))
            return "args[1] is not a float type.";
        return args[1].Length == 0 ? "args[1] is null." : null;
    }

    // Luck of its own: a skill does not change what the battle draws next.
    protected static int GetRatioInt(int min, int max) => GameRandom.Range(min, max);

    protected static float GetRatioFloat(float min, float max) => GameRandom.Range(min, max);

    /// <summary>True as often as the value says: 30 of 0 to 100 is three times in ten.</summary>
    protected static bool GetRatioIntResult(int compareVal, int min = 0, int max = 100) => GetRatioInt(min, max) < compareVal;

    /// <summary>One of several, or null of none.</summary>
    protected static T? Draw<T>(IReadOnlyList<T> among) where T : class => among.Count == 0 ? null : among[GetRatioInt(0, among.Count)];

    /// <summary>What another skill adds to this one: from when it is first there, for good.</summary>
    /// <param name="taken">Where this skill keeps it.</param>
    protected float Upgrade(ref float taken, string skill, string key = "hitratio")
    {
        if (taken <= 0)
            taken = Math.Max(0, GameLogic.GetEntityDataArgs<float>(m_Entity, skill, key));
        return taken;
    }

    /// <summary>What another skill sets: the fighter's number, or this one without it.</summary>
    protected int Other(string skill, string key, int otherwise)
    {
        var other = GameLogic.GetEntityDataArgs<int>(m_Entity, skill, key);
        return other > 0 ? other : otherwise;
    }

    /// <summary>Leaves a value on the hero that stays. What ends with the effect is told by Publish.</summary>
    protected void SetEntityDataArgs<T>(string key, T value, bool over) => GameLogic.SetEntityDataArgs(ClassName, key, value, over);

    /// <summary>Bullets, areas and fighters ask whether the fighter has the skill.</summary>
    protected void Learn() => Hold(sign => GameLogic.SetEntityDataArgs(m_Entity, ClassName, "learned", sign > 0, true));

    /// <summary>An attribute text that a run has only once: a battle that is taken up again has it already.</summary>
    /// <param name="given">Under which name the run remembers it.</param>
    protected void GiveOnce(string given, string att)
    {
        var save = Save.LocalSave.Instance;
        if (att.Length == 0)
            return;
        var isNew = save.Notes[given] < 1;
        if (isNew)
            Change(1);
        AtEnd(() =>
        {
            if (isNew || save.Notes[given] > 0)
                Change(-1);
        });

        void Change(int sign)
        {
            save.Notes[given] += sign;
            GameLogic.ModifyAttributes(m_Entity, att, sign < 0, force: true);
        }
    }

    protected void RemoveEntityDataArgs(string key) => GameLogic.RemoveEntityDataArgs(m_Entity, ClassName, key);

    /// <summary>One of several arguments, converted; the default when there are fewer.</summary>
    protected internal static T? GetArgs<T>(object[] param, int idx) => BulletArgs.Read<T>(param, idx);
}
