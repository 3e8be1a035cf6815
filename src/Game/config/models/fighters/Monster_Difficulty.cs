namespace TableTool;

/// <summary>How strong monsters and traps of a room are in each week, in per cent of what the room's own row says.</summary>
[TableRow]
public sealed partial class Monster_Difficulty
{
    public int RoomID = -1;
    [Entries] public int[] Attack = [], HPMax = [], TrapHit = [];
    [Entries] public int[] Attack2 = [], HPMax2 = [], TrapHit2 = []; // hero mode
    [Entries] public int[] AttackSecret = [], HPMaxSecret = [], TrapHitSecret = []; // secret realm
}

public sealed class Monster_DifficultyModel(LocalModelManager tables) : LocalModel<Monster_Difficulty, int>(tables);
