namespace Game.Battle;

/// <summary>What is played.</summary>
public enum GameMode
{
    eNone = 1000,
    eLevel = 1001,
    eGold1 = 1010,
    eChest1 = 1020,
    eChallenge101 = 2101,
    eChallenge102 = 2102,
    eChallenge103 = 2103,
    eChallenge104 = 2104,
    eBomberman = 3001,
    eBombDodge = 3002,
    eFlyDodge = 3003,
    eMatchDefenceTime = 3101,
}

/// <summary>Where a battle was entered from: the chapters, the list of activities, the challenges, or a match with a player.</summary>
public enum BattleSource
{
    eWorld = 0,
    eActivity = 1,
    eChallenge = 2,
    eMatch = 3,
}
