using Moonforge.Core;

namespace Moonforge.Views;

/// <summary>One cell of a list: draws one record.</summary>
public abstract class BaseCell<TData> : BaseBehaviour
    where TData : class, ICellData
{
    public TData? data { get; private set; }

    /// <summary>The present identifier of the record.</summary>
    public string? GetId() => data?.GetId();

    /// <summary>Takes a record. Cells call this first, then draw.</summary>
    public virtual void Populate(TData data) => this.data = data;

    /// <summary>Draws the record again as things are now.</summary>
    public virtual void Refresh() { }
}
