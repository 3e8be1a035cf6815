namespace Game.Save;

/// <summary>Lets screens write <c>Save</c> and <c>Tables</c> for what they ask all the time.</summary>
public static class AtHand
{
    public static LocalSave Save => LocalSave.Instance;

    public static LocalModelManager Tables => LocalModelManager.Instance;
}
