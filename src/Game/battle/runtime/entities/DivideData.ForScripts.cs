/*
 * Exposes a group's values from its first member, since later joiners only raise the count.
 */
namespace Game.Battle;

public sealed partial class EntityManager
{
    public sealed partial class DivideData
    {
        public string DivideID => first.divedeid;

        public int charid => first.charid;

        public EntityType entitytype => first.entitytype;
    }
}
