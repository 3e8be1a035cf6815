namespace Game.Save;

/// <summary>Remembers which skills a window has offered, so that it offers them again: three for each of three gods.</summary>
public sealed class OfferedSkills(LocalSave save)
{
    private const int SkillsPerGod = 3;

    /// <summary>The slots that hold the gods. The three slots before each of them hold the skills that the god has offered.</summary>
    private static readonly int[] godSlots = [PlayerSlot.OfferedGod, PlayerSlot.OfferedGod2, PlayerSlot.OfferedGod3];

    public void AddGod(int god)
    {
        foreach (var slot in godSlots)
            if (save.CustomData[slot] < 1)
            {
                save.SetCustomData(slot, god);
                return;
            }
    }

    /// <summary>The god himself if he has offered skills, else -1.</summary>
    public int GodOf(int god) => FindGodSlot(god) > 0 ? god : -1;

    public void ForgetGods()
    {
        foreach (var slot in godSlots)
            save.SetCustomData(slot, -1);
    }

    public void KeepSkill(int god, int index, int skill)
    {
        var godSlot = FindGodSlot(god);
        if (godSlot < 0)
        {
            godSlot = godSlots[0];
            save.SetCustomData(godSlot, god);
        }

        if (index is >= 0 and < SkillsPerGod)
            save.SetCustomData(godSlot - SkillsPerGod + index, skill);
    }

    public int SkillAt(int god, int index)
    {
        var godSlot = FindGodSlot(god);
        return godSlot > 0 && index is >= 0 and < SkillsPerGod ? save.CustomData[godSlot - SkillsPerGod + index] : -1;
    }

    public void ForgetSkills()
    {
        foreach (var godSlot in godSlots)
            ForgetSkillsBefore(godSlot);
    }

    /// <summary>Forgets one god and his skills: when he comes again, he offers others.</summary>
    public void Forget(int god)
    {
        var godSlot = FindGodSlot(god);
        if (godSlot < 0)
            return;
        ForgetSkillsBefore(godSlot);
        save.SetCustomData(godSlot, -1);
    }

    private void ForgetSkillsBefore(int godSlot)
    {
        for (var index = 0; index < SkillsPerGod; index++)
            save.SetCustomData(godSlot - SkillsPerGod + index, -1);
    }

    /// <summary>The slot that holds a god; -1 when he has offered nothing.</summary>
    private int FindGodSlot(int god) => godSlots.FirstOrDefault(slot => save.CustomData[slot] == god, -1);
}
