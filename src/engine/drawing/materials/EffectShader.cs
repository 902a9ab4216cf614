using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// The effect program with the values of one material, made anew only when something has changed.
sealed class EffectShader
{
    readonly SKRuntimeEffectUniforms uniforms = new(SpriteEffect.Program);
    SKShader? shader;
    (SKShader Picture, SKRect Area, long Changes, int Under) madeFor;

    internal SKShader For(Material material, Sheet sheet, SKRect area)
    {
        var picture = sheet.Shader;                        // another one when the sheet has come back
        var wanted = (picture, area, material.Changes, material.Under?.InstanceId ?? 0);
        if (shader != null && wanted == madeFor) return shader;
        madeFor = wanted;
        shader?.Dispose();
        return shader = Make(material, picture, area, isAlone: false);
    }

    /// The caller disposes it. A picture that is alone may reach beyond its area; on a sheet there are others.
    internal SKShader Make(Material material, SKShader picture, SKRect area, bool isAlone)
    {
        uniforms["area"] = (ReadOnlySpan<float>)[area.Left, area.Top, area.Width, area.Height];
        uniforms["alone"] = isAlone ? 1f : 0;
        material.CopyTo(uniforms);
        using var children = new SKRuntimeEffectChildren(SpriteEffect.Program) { ["sheet"] = picture };
        return SpriteEffect.Program.ToShader(uniforms, children);
    }
}
