namespace Game.Save;

/// <summary>Remembers which skills a window has offered, so that it offers them again: three for each of three gods.</summary>
public sealed class OfferedSkills(LocalSave save)
{
    private const int SkillsPerGod = 3;

    /// <summary>The slots that hold the gods. The three slots before each of them hold the skills that the god has offered.</summary>
    private static readonly int[] godSlots = [PlayerSlot.OfferedGod, PlayerSlot.OfferedGod2, PlayerSlot.OfferedGod3];

    public void AddGod(int type)
    {
        foreach (var slot in godSlots)
            if (save.CustomData[slot] < 1)
            {
                save.SetCustomData(slot, type);
                return;
            }
    }

    public int GodOf(int type) => FindGod(type) > 0 ? type : -1;

    public void ForgetGods()
    {
        foreach (var slot in godSlots)
            save.SetCustomData(slot, -1);
    }

    public void Keep(int type, int index, int skill)
    {
        var god = FindGod(type);
        if (god < 0)
        {
            god = godSlots[0];
            save.SetCustomData(god, type);
        }

        if (index is >= 0 and < SkillsPerGod)
            save.SetCustomData(god - SkillsPerGod + index, skill);
    }

    public int SkillAt(int type, int index)
    {
        var god = FindGod(type);
        return god > 0 && index is >= 0 and < SkillsPerGod ? save.CustomData[god - SkillsPerGod + index] : -1;
    }

    public void ForgetSkills()
    {
        foreach (var god in godSlots)
            for (var index = 0; index < SkillsPerGod; index++)
                save.SetCustomData(god - SkillsPerGod + index, -1);
    }

    /// <summary>The slot that holds a god; -1 when he has offered nothing.</summary>
    private int FindGod(int type) => godSlots.FirstOrDefault(slot => save.CustomData[slot] == type, -1);
}
