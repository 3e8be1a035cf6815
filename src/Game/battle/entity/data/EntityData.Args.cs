// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
namespace Game.Battle;
public sealed partial class EntityData
{
    /// <summary>
    /// Puts a value where other skills, bullets and monsters find it by class and key. Numbers add up unless
    /// <paramref name = "over"/> is set, so that two skills can both give their share and take it back.
    /// </summary>
    public void SetArgs<T>(string className, string key, T o, bool over) => throw new System.NotImplementedException();
    /// <summary>The value of that class and key; 0, false or null when there is none.</summary>
    public T? GetArgs<T>(string className, string key) => throw new System.NotImplementedException();
    public void DelArgs(string className, string key) => throw new System.NotImplementedException();
    public void ClearArgs() => throw new System.NotImplementedException();
}
