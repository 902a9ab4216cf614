using System.Reflection;

namespace Orvane;

/// Writes a localized value into a property of another component: of the one that usually shows such a value on this
/// object, unless a template names a component and a property.
public abstract class LocaleComponentGenericBase : LocaleComponent
{
    [Designer] EngineComponent? component;
    [Designer] string? property;
    PropertyInfo? _propertyInfo;

    protected abstract Type GetValueType();
    protected abstract bool HasLocaleValue();
    protected abstract object? GetLocaleValue();

    /// Looks for the usual target.
    protected virtual void Bind() { }

    public bool TrySetComponentAndProperty<T>(string name) where T : EngineComponent
    {
        if (GetComponent<T>() is not { } target) return false;
        (component, property) = (target, name);
        _propertyInfo = FindProperty();
        return _propertyInfo != null;
    }

    public bool TrySetComponentAndPropertyIfNotSet<T>(string name) where T : EngineComponent =>
        component == null && TrySetComponentAndProperty<T>(name);

    protected override bool TryUpdateComponentLocalization()
    {
        if (component == null) Bind();
        _propertyInfo ??= FindProperty();
        if (component == null || _propertyInfo == null || !HasLocaleValue()) return false;
        _propertyInfo.SetValue(component, GetLocaleValue());
        return true;
    }

    PropertyInfo? FindProperty() =>
        component == null || property == null ? null : component.GetType().GetProperty(property, GetValueType());
}

public abstract class LocaleComponentGeneric<TVariable, TValue> : LocaleComponentGenericBase
    where TVariable : LocaleVariable<TValue>
{
    [Designer] TVariable? variable;

    /// Another one shows at once.
    public TVariable? Variable
    {
        get => variable.Alive();
        set
        {
            variable = value;
            ForceUpdate();
        }
    }

    protected override Type GetValueType() => typeof(TValue);
    protected override bool HasLocaleValue() => variable != null;
    protected override object? GetLocaleValue() => GetValueOrDefault(variable);
}
