using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// The effect program with the values of one material, made anew only when something has changed.
sealed class EffectShader
{
    readonly SKRuntimeEffectUniforms uniforms = new(SpriteEffect.Program);
    SKShader? shader;
    (Sheet Sheet, SKRect Area, long Changes, int Under) madeFor;

    internal SKShader For(Material material, Sheet sheet, SKRect area)
    {
        var wanted = (sheet, area, material.Changes, material.Under?.InstanceId ?? 0);
        if (shader != null && wanted == madeFor) return shader;
        madeFor = wanted;
        uniforms["area"] = new[] { area.Left, area.Top, area.Width, area.Height };
        material.CopyTo(uniforms);
        using var children = new SKRuntimeEffectChildren(SpriteEffect.Program) { ["sheet"] = sheet.Shader };
        shader?.Dispose();
        return shader = SpriteEffect.Program.ToShader(uniforms, children);
    }
}
