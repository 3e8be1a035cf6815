namespace Game.Battle;

public sealed partial class ShotLog
{
    public sealed partial class Shot
    {
        public int Weapon { get; } = bullet.WeaponID;

        public string Class { get; } = bullet.ClassName;

        /// <summary>Where it was shot, in degrees.</summary>
        public float Heading { get; } = bullet.bulletAngle;

        public int Shooter { get; } = bullet.m_Entity?.ClassID ?? 0;

        public int Hits { get; set; }

        public long Life { get; set; }
    }
}
