// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using Game.App;
using Game.Services;

namespace Game.Battle;
/// <summary>The hero's experience within one battle.</summary>
public sealed partial class EntityData
{
    public int MaxLevel { get; private set; } = default !;
    public int Level { get; private set; } = default !;
    public float Exp { get; private set; } = default !;

    public void InitExp() => throw new System.NotImplementedException();
    public void UpdateExp() => throw new System.NotImplementedException();
    public void AddExp(float exp) => throw new System.NotImplementedException();
    public void SetCurrentExpLevel(float exp, int level) => throw new System.NotImplementedException();
    public void DeinitExp() => throw new System.NotImplementedException();
    public float GetCurrentExp() => throw new System.NotImplementedException();
    public int GetLevel() => throw new System.NotImplementedException();
    public bool IsMaxLevel() => throw new System.NotImplementedException();
}
