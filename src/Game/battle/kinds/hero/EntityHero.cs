// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using Engine;
using Engine.Render;

namespace Game.Battle;
/// <summary>The player's fighter. It keeps its place in the battle from the first room to the end of the run, through death and revival.</summary>
public partial class EntityHero : EntityBase
{
    /// <summary>Under this class skills leave how much harder wonderful skills make the hero hit.</summary>
    public const string WonderfulSkillHitratio = "WonderfulHitratio";
    /// <summary>Draws coins and food to the hero.</summary>
    public SceneObject? Coin_Absorb { get; private set; } = default !;
    /// <summary>Shows at the hero's feet which way it goes.</summary>
    public SceneObject? FootDirection { get; private set; } = default !;
    /// <summary>The kind of the skill that is to be chosen next, and the god of the first room: the rooms write, the windows read.</summary>
    public int NowSkillType { get; set; } = default !;
    /// <inheritdoc cref = "NowSkillType"/>
    public int mFirstSkillType { get; set; } = default !;
    /// <summary>What the spring of the gods offers in this stage, by the entry of its price.</summary>
    public Dictionary<int, int> mGodSpringPrice { get; } = default !;
    public Dictionary<int, bool> mGodSpringBuy { get; } = default !;

    public override void StartInit() => throw new System.NotImplementedException();
    public override void OnInitBefore() => throw new System.NotImplementedException();
    public override void OnInit() => throw new System.NotImplementedException();
    public override void OnDeInit() => throw new System.NotImplementedException();
    public override void OnDeInitLogic() => throw new System.NotImplementedException();
    /// <summary>It may come back, so it keeps its buffs and its feet.</summary>
    public override void OnDeadBefore() => throw new System.NotImplementedException();
    public override void OnBodyChange() => throw new System.NotImplementedException();
    public override void OnCreateModel() => throw new System.NotImplementedException();
    public override void InitCharacter() => throw new System.NotImplementedException();
    public override void UpdateProcess(float delta) => throw new System.NotImplementedException();
    public override void UpdateFixed(float delta) => throw new System.NotImplementedException();
    public override void OnChangeHP(EntityBase? entity, long HP, bool IsTimeOff) => throw new System.NotImplementedException();
    /// <summary>The levels of all that the player wears, summed up once for each battle.</summary>
    public int GetEquipTotalSlotLevel() => throw new System.NotImplementedException();
    public void CreateFootDirection() => throw new System.NotImplementedException();
    public void StopFootDirection() => throw new System.NotImplementedException();
}
