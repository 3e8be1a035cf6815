namespace Game.Save;

/// <summary>Short names for the two objects that screens use most. They are imported by "using static".</summary>
public static class AtHand
{
    public static LocalSave Save => LocalSave.Instance;

    public static LocalModelManager Tables => LocalModelManager.Instance;
}
