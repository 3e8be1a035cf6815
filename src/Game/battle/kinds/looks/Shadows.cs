// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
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
    public sealed class AvatarShadow : IRealShadowCaster
    {
        public int GetCasterRenderLayer() => throw new System.NotImplementedException();
        public void OpenShadow(bool is_main_player) => throw new System.NotImplementedException();
        public void CreatShadow(SHADOW_TYPE type) => throw new System.NotImplementedException();
        public void DestroyShadow() => throw new System.NotImplementedException();
        public void CloseShadow() => throw new System.NotImplementedException();
        public void Clear() => throw new System.NotImplementedException();
        public void Release() => throw new System.NotImplementedException();
        public SHADOW_TYPE GetCurrentShadowType() => throw new System.NotImplementedException();
        public bool IsMainPlayer() => throw new System.NotImplementedException();
        public void OnScaleChange() => throw new System.NotImplementedException();
    }

    /// <summary>Makes its object the one whose shadow the light follows.</summary>
    public sealed class ShadowCaster : Component, IRealShadowCaster
    {
        public Vector3 shadowAngle { get; set; } = default !;

        public int GetCasterRenderLayer() => throw new System.NotImplementedException();
        public Transform? GetTrans() => throw new System.NotImplementedException();
    }
}

namespace Engine.Render
{
    public interface IRealShadowCaster
    {
        /// <summary>The layers whose bodies cast it.</summary>
        int GetCasterRenderLayer();
    }

    /// <summary>
    /// What the game says about the light that casts shadows. The painter draws each body's shadow with its model, from the light of
    /// the room, so these settings matter only to whoever asks for them.
    /// </summary>
    public sealed class ShadowManager : SingletonComponent<ShadowManager>
    {
        public Transform? m_FollowTarget { get; private set; } = default !;
        /// <summary>World units around the followed body.</summary>
        public float m_CastRange { get; private set; } = default !;
        public float m_Strength { get; private set; } = default !;
        public float m_Resolution { get; private set; } = default !;
        public Vector3 m_CanstAngle { get; private set; } = default !;
        /// <summary>All layers whose bodies cast shadows.</summary>
        public int m_CameraMask { get; private set; } = default !;

        public void AddCaster(IRealShadowCaster caster) => throw new System.NotImplementedException();
        public void RemoveCaster(IRealShadowCaster caster) => throw new System.NotImplementedException();
        public void SetFollowTrans(Transform? trans) => throw new System.NotImplementedException();
        public void SetCastRange(float range) => throw new System.NotImplementedException();
        public void SetDefaultCastRange() => throw new System.NotImplementedException();
        public void SetCastAngle(float x, float y, float z) => throw new System.NotImplementedException();
        public void SetDefaultCastAngle() => throw new System.NotImplementedException();
        public void SetCastDirection(Vector3 direction) => throw new System.NotImplementedException();
        public void SetShadowQuality(float quality) => throw new System.NotImplementedException();
        public void SetDefaultShadowQuality() => throw new System.NotImplementedException();
        public void SetShadowStrength(float strength) => throw new System.NotImplementedException();
        public void SetDefaultStrength() => throw new System.NotImplementedException();
    }
}
