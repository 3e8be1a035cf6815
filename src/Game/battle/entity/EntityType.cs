namespace Game.Battle;

/// <summary>What a fighter is. The tables write the numbers.</summary>
public enum EntityType
{
    Invalid = 0,
    Hero = 1,
    Soldier = 11,
    Elite = 12,
    Boss = 21,
    Baby = 31,
    PartBody = 32,
    Tower = 33,
    Ornament = 51,
}

/// <summary>What decides how a fighter moves.</summary>
public enum EntityState
{
    Normal = 0,
    Hitted = 1, // pushed by a hit
    Dead = 2,
}
