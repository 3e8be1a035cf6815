namespace Game.App;

/// <summary>What has happened to a pet: the number that <see cref="NotifyConst.Baby_Level_OnCall"/> carries.</summary>
public static class PetNews
{
    public const int Arrived = 0;
    public const int Level = 1;
    public const int Star = 2;
}
