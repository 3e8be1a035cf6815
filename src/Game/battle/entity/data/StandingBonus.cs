namespace Game.Battle;

public sealed partial class EntityData
{
    /// <summary>An attribute that a fighter has only while it stands, or only while it moves.</summary>
    public abstract class MoveBonus(string goodType, long value)
    {
        private long amount = value;

        public bool bAdded { get; private set; }

        protected abstract bool Holds(bool moving);

        /// <summary>Called at each start and end of a move, with the amount that holds now.</summary>
        public void Update(EntityBase entity, bool move, long newValue)
        {
            if (bAdded && (newValue != amount || !Holds(move)))
                Apply(entity, -amount, added: false);
            amount = newValue;
            if (!bAdded && Holds(move))
                Apply(entity, amount, added: true);
        }

        private void Apply(EntityBase entity, long change, bool added)
        {
            bAdded = added;
            entity.m_EntityData.ExcuteAttributes(goodType, change);
        }
    }

    public sealed class StaticAddData(string goodType, long value) : MoveBonus(goodType, value)
    {
        protected override bool Holds(bool moving) => !moving;
    }

    public sealed class MoveAddData(string goodType, long value) : MoveBonus(goodType, value)
    {
        protected override bool Holds(bool moving) => moving;
    }
}
