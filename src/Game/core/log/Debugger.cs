/// <summary>Lines with a mark in front, which are easily found in a long log.</summary>
public static partial class Debugger
{
    public enum Tag
    {
        eHTTP,
        ePurchase,
        eTest,
    }

    /// <summary>Whether lines without a tag are written.</summary>
    public static bool enable { get => Singletons.Get<UntaggedLines>().IsOn; set => Singletons.Get<UntaggedLines>().IsOn = value; }

    public static void Log(string value)
    {
        if (enable)
            Debug.Log(":" + value);
    }

    private sealed class UntaggedLines
    {
        public bool IsOn { get; set; } = true;
    }
}
