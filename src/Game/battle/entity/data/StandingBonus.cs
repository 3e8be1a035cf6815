// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
namespace Game.Battle;
public sealed partial class EntityData
{
    /// <summary>An attribute that a fighter has only while it stands, or only while it moves.</summary>
    public abstract class MoveBonus(string goodType, long value)
    {
        public bool bAdded { get; private set; } = default !;

        protected abstract bool Holds(bool moving);
        /// <summary>Told at each start and end of a move, with the amount that holds now.</summary>
        public void Update(EntityBase entity, bool move, long newValue) => throw new System.NotImplementedException();
    }

    public sealed class StaticAddData(string goodType, long value) : MoveBonus(goodType, value)
    {
        protected override bool Holds(bool moving) => throw new System.NotImplementedException();
    }

    public sealed class MoveAddData(string goodType, long value) : MoveBonus(goodType, value)
    {
        protected override bool Holds(bool moving) => throw new System.NotImplementedException();
    }
}
