/// <summary>Lines with a mark in front, which are easily found in a long log.</summary>
public static partial class Debugger
{
    public enum Tag
    {
        eHTTP,
        ePurchase,
        eTest,
    }

    public static void Log(string value) => Debug.Log(":" + value);
}
