using System.Numerics;
using Common;
using Engine.Render;
using Game.Battle;

namespace Engine
{
    public enum SHADOW_TYPE
    {
        NONE = 0,
        REAL = 1,
    }

    /// <summary>Whether a fighter casts a shadow of its own shape, beside the soft one that its model has.</summary>
    public sealed partial class AvatarShadow : IRealShadowCaster
    {
        private SHADOW_TYPE currentShadowType;

        public int GetCasterRenderLayer() => 1;

        public void CreatShadow(SHADOW_TYPE type)
        {
            if (type == currentShadowType)
                return;
            currentShadowType = type;
            if (type == SHADOW_TYPE.REAL)
                ShadowManager.Instance.AddCaster(this);
            else
                ShadowManager.Instance.RemoveCaster(this);
        }

        public void DestroyShadow() => CreatShadow(SHADOW_TYPE.NONE);

        public void Release() => DestroyShadow();
    }

    /// <summary>Makes its object the one whose shadow the light follows.</summary>
    public sealed class ShadowCaster : Component, IRealShadowCaster
    {
        private const float Range = 20;
        private const float Strength = 0.2f;

        public Vector3 shadowAngle { get; set; } = new(72.1f, 139.2f, -42.6f);

        public int GetCasterRenderLayer() => 1 | (1 << LayerManager.Player);

        [ForScripts]
        public Transform? GetTrans() => this.Exists() ? Transform : null;

        protected override void OnEnable() => ShadowManager.Instance.SetFollowTrans(Transform);

        protected override void Start()
        {
            var light = ShadowManager.Instance;
            light.SetCastRange(Range);
            light.SetShadowStrength(Strength);
            light.SetCastAngle(shadowAngle.X, shadowAngle.Y, shadowAngle.Z);
            light.AddCaster(this);
        }

        protected override void OnDestroy() => ShadowManager.Instance?.RemoveCaster(this);
    }
}

namespace Engine.Render
{
    /// <summary>Something that casts a shadow of its own shape.</summary>
    public interface IRealShadowCaster
    {
        /// <summary>The layers whose bodies cast this shadow.</summary>
        int GetCasterRenderLayer();
    }

    /// <summary>
    /// The game's settings for the light that casts shadows. Drawing does not use them: the shadow of each body is drawn with its
    /// model, from the light of the room.
    /// </summary>
    public sealed partial class ShadowManager : SingletonComponent<ShadowManager>
    {
        /// <summary>The settings that count until others are chosen.</summary>
        public const float DEFAULT_QUALITY = 0.35f, DEFAULT_STRENGTH = 0.5f, DEFAULT_RANGE = 5;

        public static readonly Vector3 DEFAULT_CAST_ANGLE = new(50, 0, 0);

        private readonly HashSet<IRealShadowCaster> casters = [];

        /// <summary>All layers whose bodies cast shadows.</summary>
        public int m_CameraMask { get; private set; }

        public void AddCaster(IRealShadowCaster caster)
        {
            if (casters.Add(caster))
                m_CameraMask |= caster.GetCasterRenderLayer();
        }

        public void RemoveCaster(IRealShadowCaster caster)
        {
            casters.Remove(caster);
            m_CameraMask = casters.Aggregate(0, (mask, other) => mask | other.GetCasterRenderLayer());
        }

        public void SetFollowTrans(Transform? transform) => m_FollowTarget = transform;

        public void SetCastRange(float range) => m_CastRange = range;

        public void SetCastAngle(float x, float y, float z) => m_CanstAngle = new(x, y, z);

        public void SetShadowStrength(float strength) => m_Strength = strength;
    }
}
