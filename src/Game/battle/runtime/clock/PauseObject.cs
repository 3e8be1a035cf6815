using System.Globalization;

namespace Game.Battle;

/// <summary>
/// Base of battle objects that are no fighters: bullets, things on the floor, bodies, the camera. While such an object is in the
/// table of <see cref="BulletManager"/>, the battle clock calls it.
/// </summary>
public abstract class PauseObject : Component
{
    /// <summary>The object's number in that table. It gets a new one whenever it enters.</summary>
    public uint ObjID { get; internal set; }

    public string[]? Args { get; private set; }

    public Dictionary<string, int> DicArgsInt { get; } = [];

    public Dictionary<string, float> DicArgsFloat { get; } = [];

    public Dictionary<string, string> DicArgsStr { get; } = [];

    /// <summary>The pool to which the object goes back.</summary>
    internal (BulletManager Pool, int Key)? PoolSlot { get; set; }

    /// <summary>Called at each use, the first and all later ones.</summary>
    public void InitAwake() => OnAwake();

    /// <summary>
    /// Takes over arguments such as "Speed:1.5" in place of those from an earlier use. Of two with the same name the first counts.
    /// </summary>
    public void SetArgs(string[]? args)
    {
        if (ReferenceEquals(args, Args))
            return;
        Args = args;
        DicArgsInt.Clear();
        DicArgsFloat.Clear();
        DicArgsStr.Clear();
        foreach (var arg in args ?? [])
            if (arg.Split(':') is [var key, var value, ..])
                AddArgument(key, value);
    }

    public int GetInputParamInt(string key, int defaultValue) => DicArgsInt.GetValueOrDefault(key, defaultValue);

    public float GetInputParamFloat(string key, float defaultValue)
    {
        if (DicArgsFloat.TryGetValue(key, out var value))
            return value;
        return DicArgsInt.TryGetValue(key, out var whole) ? whole : defaultValue;
    }

    /// <summary>An argument that is not a number.</summary>
    [ForScripts]
    public string GetInputParamStr(string key, string defaultValue) => DicArgsStr.GetValueOrDefault(key, defaultValue);

    [ForScripts]
    public string GetInputParamStr(int index, string defaultValue) =>
        Args is { } args && (uint)index < (uint)args.Length ? args[index] : defaultValue;

    public void ServerUpdate()
    {
        if (!GameLogic.Paused)
            ServerUpdateProcess();
    }

    public void RenderUpdate(float interpolation)
    {
        if (!GameLogic.Paused)
            UpdateProcess(interpolation);
    }

    public virtual void OnAwake()
    {
    }

    /// <summary>Called when the room or the battle ends.</summary>
    public virtual void OnForceDeInit()
    {
    }

    /// <summary>Called first in each logic frame, paused or not.</summary>
    public virtual void RecordLastPos()
    {
    }

    /// <summary>Called in each game frame.</summary>
    /// <param name="interpolation">How much of the current logic frame has passed, from 0 to 1.</param>
    public virtual void UpdateProcess(float interpolation)
    {
    }

    /// <summary>Called in each logic frame.</summary>
    public virtual void ServerUpdateProcess()
    {
    }

    private void AddArgument(string key, string value)
    {
        if (int.TryParse(value, NumberStyles.Integer, CultureInfo.InvariantCulture, out var whole))
            DicArgsInt.TryAdd(key, whole);
        else if (float.TryParse(value, NumberStyles.Number, CultureInfo.InvariantCulture, out var number))
            DicArgsFloat.TryAdd(key, number);
        else
            DicArgsStr.TryAdd(key, value);
    }
}
