using Game.Battle;

public static partial class Debugger
{
    /// <summary>Of things that the hero finds; nothing is said about them.</summary>
    public static void LogEquipGet(string value)
    {
    }

    /// <summary>Of what a fighter does; nothing is said about it.</summary>
    public static void Log(EntityBase entity, string value)
    {
    }

    public static void Log(string tag, string value) => Debug.LogFormat(" {0} : {1}", tag, value);

    public static void Log(Tag tag, string value) => Debug.LogFormat(":{0} : {1}", tag, value);

    public static void LogFormat(string value, params object?[] args)
    {
        if (enable)
            Debug.LogFormat(":" + value, args);
    }
}
